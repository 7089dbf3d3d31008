/// What floats over a tower or unit. It follows the place that the template marks for the bar, and so do the parts that hang
/// elsewhere. While it shows nothing it is off.
public sealed class BattleObjectHUD : Component
{
    public HealthBar hpBar;
    public NumberText levelText;
    public SceneObject buffRow;
    public List<MVSpriteAtlasImageRenderer> buffIcons = [];

    public SceneObject profile;
    public Text nickName;
    public MVSpriteAtlasImageRenderer profileImage, emblemIcon;
    public SceneObject deadLineImage;

    public SceneObject counterRow;
    public Picture countersample;
    public Colour activeColor = Colour.White, lastActiveColor = new(1, 0, 0), deactiveColor = Colour.Black;

    /// Where its parts hang.
    SceneObject? markerHpBar, markerProfile, markerCounter;

    /// <summary>
    /// Grows to the largest count asked for. Surplus marks are switched off and used again, not
    /// removed.
    /// </summary>
    readonly List<Picture> counters = [];

    /// The object that it belongs to can be seen.
    bool isOwnerShown = true;

    /// <summary>
    /// The level shows only if showsLevel is set, the level is above 0 and yields is not set.
    /// SetLevel and LeaveLevelTo both test all three, so their order does not matter.
    /// </summary>
    bool showsLevel, yields;
    int level;

    /// <summary>
    /// Takes the markers and the look from the owner. A marker that isn't found stays null, and
    /// Follow then leaves its part where it is.
    /// </summary>
    public void Init(BattleObjectHUDProxy owner)
    {
        markerHpBar = owner.Object.Find<BattleObjectHPBar>()?.Object;
        markerProfile = owner.Object.Find<BattleObjectUIProfile>()?.Object;
        markerCounter = owner.Object.Find<BattleObjectActiveCounter>()?.Object;
        hpBar.size = owner.hpBarSize;
        if (owner.hpBarGuage != null) hpBar.gauge = owner.hpBarGuage;
        hpBar.weakGauge = owner.hpBarWeakGauge;
        activeColor = owner.activeColor;
        lastActiveColor = owner.lastOneColor;
        showsLevel = owner.showsLevel;
        // Set directly instead of through Switch, so that Refresh runs once, when every part is
        // off. The sample is only cloned from; SetCounter switches the clones on.
        hpBar.Enabled = levelText.Object.Active = buffRow.Active = profile.Active = counterRow.Active = countersample.Object.Active = false;
        Refresh();
    }

    /// <summary>
    /// Leaves the parts as they are: what changes while the owner is out of sight shows when it is
    /// seen again.
    /// </summary>
    public void Show(bool shown)
    {
        isOwnerShown = shown;
        Refresh();
    }

    protected override void LateFrame() => SyncPosition();

    public void SetHPBar(float rate, float alpha)
    {
        (hpBar.amount, hpBar.alpha) = (rate, alpha);
        // Compares Enabled with (alpha > 0). A fading bar gets its new values in each call, but
        // Refresh runs only when the bar appears or vanishes.
        if (hpBar.Enabled == alpha > 0) return;
        hpBar.Enabled = alpha > 0;
        Refresh();
    }

    /// 0 shows none.
    public void SetLevel(int level)
    {
        // Kept even while the text yields, so that LeaveLevelTo(false) brings back the latest
        // level.
        this.level = level;
        if (level > 0) levelText.Set($"Lv.{level}");
        Switch(levelText.Object, showsLevel && level > 0 && !yields);
    }

    public void LeaveLevelTo(bool other)
    {
        if (yields == other) return;
        yields = other;
        Switch(levelText.Object, showsLevel && level > 0 && !yields);
    }

    public void SetIcons(List<TowerAddonData> addons)
    {
        // Addons beyond the number of icons are not drawn: with three icons and five addons, the
        // first three show.
        for (int i = 0; i < buffIcons.Count; i++)
        {
            bool isUsed = i < addons.Count;
            buffIcons[i].Object.Active = isUsed;
            if (isUsed) buffIcons[i].SpriteName = addons[i].iconResource;
        }
        Switch(buffRow, addons.Count > 0);
    }

    /// Who has no name needs no plate: the figure itself shows its face.
    public void SetupProfile(int unitId, string nickname, int emblemId, bool isDead)
    {
        string thumb = CharacterDataManager.Instance.FindObject(unitId).thumbName;
        profileImage.SpriteName = isDead ? thumb + "_b" : thumb;
        emblemIcon.ShowEmblem(emblemId);
        emblemIcon.Object.Active = emblemId != -1;
        nickName.Value = nickname;
        deadLineImage.Active = isDead;
        Switch(profile, nickname != "");
    }

    public void HideProfile() => Switch(profile, false);

    public void SetCounter(int count)
    {
        while (counters.Count < count) counters.Add(countersample.Object.Clone(countersample.Object.Parent).Get<Picture>());
        // Puts every mark back to activeColor, whatever UpdateCounter left.
        for (int i = 0; i < counters.Count; i++)
        {
            counters[i].Object.Active = i < count;
            counters[i].Colour = activeColor;
        }
        Switch(counterRow, count > 0);
    }

    public void UpdateCounter(int count)
    {
        // With three marks, a count of 2 gives active, active, deactive; 1 gives lastActive,
        // deactive, deactive; 0 darkens all three. The row stays visible at 0, and only
        // SetCounter(0) hides it.
        for (int i = 0; i < counters.Count; i++) counters[i].Colour = i >= count ? deactiveColor : count == 1 ? lastActiveColor : activeColor;
    }

    void SyncPosition()
    {
        Follow(Object, markerHpBar);
        Follow(profile, markerProfile);
        Follow(counterRow, markerCounter);
    }

    static void Follow(SceneObject part, SceneObject? marker)
    {
        // Hidden parts are not moved, so Refresh places them when one is switched on.
        if (part.Active && marker != null) part.WorldPosition = marker.WorldPosition;
    }

    void Switch(SceneObject part, bool shown)
    {
        if (part.Active == shown) return;
        part.Active = shown;
        Refresh();
    }

    /// Off, it costs nothing. On again, it is where it belongs at once.
    void Refresh()
    {
        Object.Active = isOwnerShown && (hpBar.Enabled || levelText.Object.Active || buffRow.Active || profile.Active || counterRow.Active);
        if (Object.Active) SyncPosition();
    }
}
