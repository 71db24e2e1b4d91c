Jar2 : rewards/ladder/Jar
  ThirdProp  active=no
