/// Decimal values add, percentages multiply.
public enum BuffAdjustType { DECIMAL = 0, PERCENT = 1 }
