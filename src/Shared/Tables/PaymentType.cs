/// Which catalogue a product is in: those of the platform's store, or those that cost something of the game.
public enum PaymentType { None = 0, InApp = 1, Cost = 2 }
