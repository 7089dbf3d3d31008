/// When something that is counted starts over.
public enum ActionRecordResetPeriod { None = 0, Permanent = 1000, Daily = 2000 }
