/// Why a reward holds something.
public enum ItemTag { None = 0, Normal = 1, Bonus = 2, Extra = 3, FirstComplete = 4, CardEffect = 5, Ensure = 6, Login = 7 }
