WinStreakItem2 : UIPrefabs/UIPopUps/WinStreak/WinStreakItem1  size=720,95.13
