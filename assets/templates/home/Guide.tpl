# Give a copy its steps as children. They decide what may be touched.
Guide  anchor=stretch  + Canvas  + GuideWindow kind=Fixed closeDelete backdrop=Pentrate
