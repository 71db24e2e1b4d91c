Lake  anchor=stretchX size=0,1600  + Image picture=competitions/lake  + ScreenScaleSafeAreaAutomatic least=1
