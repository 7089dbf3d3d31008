/// A floor of the tower of skills: one skill, and one that is linked to it.
public sealed class UIPlayerSkillListData
{
    public enum SkillStatus { EMPTY = 0, BLINE = 1, OPENED = 2, HAS = 3 }

    public SkillStatus skillStatus, linkedSkillStatus;

    /// The night that opens it.
    public int requiredCampaignDay;
}

public sealed class UIPlayerSkillListItem : Component
{
    static readonly Colour shaded = new(0.5f, 0.5f, 0.5f);

    public SceneObject normalSkill;
    public Picture normalSkillIcon;
    public SceneObject normalSkillDimd, normalSkillBadge, linkedSkill;
    public Picture linkedSkillIcon;
    public SceneObject linkedSkillDimd, linkedSkillBadge, dayObject;
    public Text txtDay;
    public Colour colorLock = shaded, colorCantOpen = shaded, colorOpenable = Colour.White;

    [NotSaved] public Action? onRefresh;

    public UIPlayerSkillListData? _data { get; private set; }

    public TQPlayer? owner => App.Only<TQRootV2>()?.player;

    public void Setup(UIPlayerSkillListData data, Action? refresh) => (_data, onRefresh) = (data, refresh);
}
