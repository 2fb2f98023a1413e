export * from 'vorla-web/colors'
