IndividualCompetitionItem : events/RankingRow  + IndividualCompetitionItem
