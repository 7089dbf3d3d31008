/// How a patient joins: bought, there from the start, or with the first days' rewards.
public enum CHARACTER_ACQUIRE_TYPE { NONE = 0, PRODUCT_COST = 1, DEFAULT = 2, ROOKIE = 3 }
