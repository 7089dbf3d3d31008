/// An orb of a fixed row, or one drawn from a group.
public enum OrbType { Fixed = 0, Random = 1 }

/// What each rarity looks like.
[Saved]
public sealed class OrbRarityDictionary : ZP.Inspector.VisibleDictionary<OrbRarity, SceneObject>;

/// Lies on the board until the monsters come. Whoever steps on it has it.
public class OrbObject : BattleObject
{
    public SpriteLook? mainImage, mainShadow;
    public MVSpriteAtlasManager? atlasManager;
    public bool isHittedTrigger = true;
    public OrbRarityDictionary orbRarity = [];

    protected Battle? battle;
    protected OrbType orbType;
    protected int randomSeed;
    protected bool isActivated;

    public OrbData? orbData { get; protected set; }

    public bool IsActivatedOrb => isActivated;

    public override void OnUpdate(float time) => throw Todo.Battle($"{nameof(OrbObject)}.{nameof(OnUpdate)}");

    public override void Dispose()
    {
        base.Dispose();
        (orbData, battle) = (null, null);
    }

    public virtual void Setup(Battle battle, int orbId, int seed, OrbType type, MapNodeCoordinate coordinate) => throw Todo.Battle($"{nameof(OrbObject)}.{nameof(Setup)}");

    public void SetSlot() => throw Todo.Battle(nameof(SetSlot));

    public void HittedPlayer(BattlePlayer player)
    {
        if (isActivated) battle!.HittedOrbEvent(player.playerID, GetObjectID());
    }

    public bool CanObtain(BattlePlayer player) => throw Todo.Battle(nameof(CanObtain));

    public void Deactivate()
    {
        if (!isActivated) return;
        mainImage?.Enabled = false;
        if (orbData is { } row && orbRarity.TryGetValue(row.orbColor, out var look)) look.Active = false;
        isActivated = false;
    }

    public void SetViewInOptionContainer(SceneObject container) => throw Todo.Battle(nameof(SetViewInOptionContainer));

    public void SetViewInBed(MapNodeCoordinate coordinate) => throw Todo.Battle(nameof(SetViewInBed));
}
