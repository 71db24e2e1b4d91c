# Give a copy its steps as children.
Guide  anchor=stretch  + Canvas  + GuideWindow kind=Fixed closeDelete
