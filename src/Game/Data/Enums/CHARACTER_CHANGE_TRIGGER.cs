/// When a monster changes its form: by its health in percent, or by the battle's time in seconds.
public enum CHARACTER_CHANGE_TRIGGER { HP_LESS = 0, HP_OVER = 1, PASSED_TIME = 2, REMAIN_TIME = 3 }
