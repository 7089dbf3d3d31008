using ZP.Game.Battle.Logic;

namespace Game.Tests;

/// Templates with everything that rules need, and nothing that is drawn.
static class BenchTemplates
{
    public static SceneObject? Make(string path)
    {
        string[] parts = path.Split('/');
        // At least three parts are needed. Null means that no template is made for this path.
        if (parts is not ["Prefabs", var kind, .., var name]) return null;
        var made = new SceneObject(name) { Active = false };
        switch (kind)
        {
            // Four parts name the looks of a tower, three the tower itself. This guarded case has
            // to stand before the plain one.
            case "Towers" when parts.Length == 4:
                made.Add<LevelingTowerData>().towerAnimationControl = made.Add<TowerAnimationControl>();
                break;
            // A name that is no member of the enum leaves specialTowerType at its zero value.
            case "Towers": made.Add<TowerObject>(tower => Enum.TryParse(name, out tower.specialTowerType)); break;
            case "Bullets": made.Add<BulletObject>(); break;
            case "Orbs": made.Add<OrbObject>(); break;
            case "Units" when name == "BasicUnit": made.Add<UnitObject>(); break;
            case "Units":
                var looks = made.Add<UnitData>();
                looks.unitObject = new("looks", made);
                if (name == "Patient") looks.animationController = made.Add<BasicAnimationControl>();
                else looks.animationController = made.Add<EnemyAnimationControl>(control => control.animationHandler = made.Add<BossAnimatorHandler>());
                break;
            default: return null;
        }
        return made;
    }
}
