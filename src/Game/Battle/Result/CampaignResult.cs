public enum CampaignResult { None = 0, Victory = 1, Defeat = 2 }
