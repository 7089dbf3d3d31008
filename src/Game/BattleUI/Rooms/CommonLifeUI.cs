using Morvale.SpriteRenderer;

/// The health that all share: of those whom the monsters run to.
public sealed class CommonLifeUI : Component
{
    /// Seconds of the shaking after a loss, and of a tip.
    const float WarningTime = 2, TipTime = 2;

    public UIProgressBar hpBar;
    public MVSpriteAtlasImageRenderer npcFacialImage;
    public Text npcNameText, hpText;

    /// Of the portrait, at rest and right after a loss.
    public Colour defaultColor = Colour.White, warningColor = Colour.White;

    /// Real time of the last loss; -1: it is over.
    double hpBarWarningEffectTime = -1;

    Vector3 defaultAnchorPos;
    string commonNpcName = "", commonNpcDesc = "";

    protected override void Created() => defaultAnchorPos = hpText.Object.Position;

    public void Setup(BattleMode mode)
    {
        string portrait = "";
        (commonNpcName, commonNpcDesc, portrait) = mode switch
        {
            BattleMode.COLLECT | BattleMode.ENEMY_RUN_DEFENCE => ("MULTI_ENEMY_RUN_HP_TITLE02", "MULTI_ENEMY_RUN_HP_EXP02", "multi_target_chloe"),
            BattleMode.ENEMY_RUN_DEFENCE => ("MULTI_ENEMY_RUN_HP_TITLE01", "MULTI_ENEMY_RUN_HP_EXP01", "multi_target_michael"),
            _ => ("", "", "")
        };
        if (portrait != "") npcFacialImage.SpriteName = portrait;
        npcNameText.Value = commonNpcName.GetML();
    }

    public void SetLifeGauge(int maxLife, int nowLife)
    {
        hpBar.progress = maxLife > 0 ? (float)nowLife / maxLife : 0;
        hpBar.text = $"{nowLife}/{maxLife}";
        if (maxLife != nowLife) hpBarWarningEffectTime = App.Clock.Real;
    }

    protected override void Frame()
    {
        if (hpBarWarningEffectTime < 0) return;
        float passed = (float)(App.Clock.Real - hpBarWarningEffectTime);
        bool isOver = passed >= WarningTime;
        var chance = Random.Shared;
        hpText.Object.Position = isOver ? defaultAnchorPos : defaultAnchorPos + new Vector3(chance.NextSingle() * 2 - 1, chance.NextSingle() * 2 - 1, 0);
        npcFacialImage.image?.Colour = isOver ? Colour.White : Colour.Mix(warningColor, defaultColor, passed / WarningTime);
        if (isOver) hpBarWarningEffectTime = -1;
    }

    public void OnTooltip()
    {
        if (BattleUIManager.Instance?.Battle?.Neutral is not { } neutral || commonNpcName == "") return;
        TQTooltipManager.Instance.Show(Object, commonNpcName.GetML(),
            commonNpcDesc.GetML($"{neutral.NeutralOriginHP}", $"{neutral.NeutralTotalHP - neutral.NeutralOriginHP}"), TipTime, true);
    }
}
