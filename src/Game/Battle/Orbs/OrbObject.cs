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

    public override void OnUpdate(float time)
    {
        if (!isActivated || !isHittedTrigger) return;
        foreach (var side in battle!.Players.Values)
        {
            if (battle.IsBot(side.playerID) || side.mainPlayerObject is not { } character || !character.IsAlive() || !character.Location.Equals(Location)) continue;
            HittedPlayer(side);
            return;
        }
    }

    public override void Dispose()
    {
        base.Dispose();
        (orbData, battle) = (null, null);
    }

    /// The id is a row of orbs, or of groups of them for one by chance.
    public virtual void Setup(Battle battle, int orbId, int seed, OrbType type, MapNodeCoordinate coordinate)
    {
        (this.battle, orbType, templateID, randomSeed, ownedPlayerID) = (battle, type, orbId, seed, battle.neutralPlayerID);
        OverrideObjectID(battle.GetNewObjectID(battle.neutralPlayerID));
        if (type == OrbType.Random) SetSlot();
        else orbData = OrbDataManager.Instance.FindObject(orbId);
        orbData!.SetDulpicationCount();
        foreach (var (rarity, look) in orbRarity) look.Active = rarity == orbData.orbColor;
        mainImage?.Sprite = atlasManager?.GetSprite(orbData.resourceName);
        Show(shadow: false);
        (Location, isActivated) = (coordinate, true);
    }

    /// The same seed draws the same orb.
    public void SetSlot()
    {
        int[] ids = OrbGroupDataManager.Instance.FindObject(templateID).ShuffleSkillIds(randomSeed);
        using var chance = new RandomGenerator(randomSeed);
        orbData = OrbDataManager.Instance.FindObject(ids[chance.GetRandom(0, ids.Length)]);
    }

    public void HittedPlayer(BattlePlayer player)
    {
        if (isActivated) battle!.HittedOrbEvent(player.playerID, GetObjectID());
    }

    /// A side may have only so many of a kind.
    public bool CanObtain(BattlePlayer player)
    {
        int held = 0;
        foreach (var orb in player.obtainedOrbs)
            if (orb.orbData?.id == orbData!.id) held++;
        return orbData!.duplicateCount == -1 || held < orbData.duplicateCount;
    }

    public void Deactivate()
    {
        if (!isActivated) return;
        mainImage?.Enabled = false;
        if (orbData is { } row && orbRarity.TryGetValue(row.orbColor, out var look)) look.Active = false;
        isActivated = false;
    }

    /// On the bed of who collected it.
    public void SetViewInOptionContainer(SceneObject container)
    {
        Object.MoveUnder(container, keepWorldPlace: false);
        Object.Position = default;
        Show(shadow: true);
    }

    public void SetViewInBed(MapNodeCoordinate coordinate)
    {
        Object.WorldPosition = battle!.WorldOf(coordinate);
        Show(shadow: true);
    }

    void Show(bool shadow)
    {
        mainImage?.Enabled = true;
        mainShadow?.Enabled = shadow;
    }
}
