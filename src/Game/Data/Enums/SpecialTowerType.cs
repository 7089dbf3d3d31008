/// The values are the ids of these towers in their table.
public enum SpecialTowerType
{
    None = 0, GlobalBuffTower = 100, AroundBuffTower = 101, ToolKit = 1501, Flask = 1502, Protector = 1503, ATM = 1504,
    Sterilizer = 1505, EyeModel = 1506, BloodSample = 1507, Computer = 1508, Mirror = 1509, Skull = 1510, Bandage = 1511,
    Cooler = 1512, Centrifuge = 1513, PharmaAccelerator = 1514, DoctorSkillImmune = 1515, Transformer = 1516, CommandTower = 1517,
    DebuffEnchantTower = 1518, PrescriptionDispenser = 1519, Generator = 9000, SpawnedObstacle = 10000
}
