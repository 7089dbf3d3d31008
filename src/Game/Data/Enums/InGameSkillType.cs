/// Of patients.
public enum InGameSkillType { None = 0, Repair = 1, Salvation = 2, Impulse = 3, Impact = 4, Innovation_Pharmacy = 5 }
