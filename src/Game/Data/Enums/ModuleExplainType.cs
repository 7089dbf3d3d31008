/// Which value of a card's module a text shows. VALUE_100: in per cent.
public enum ModuleExplainType { PROB = 0, VALUE = 1, TICK = 2, NUM = 3, VALUE_100 = 4 }
