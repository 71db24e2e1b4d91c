Counts : kit/Inset  size=530,132
  slots  anchor=stretch  + Row
