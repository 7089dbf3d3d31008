using Morvale.SpriteRenderer;
using Morvale.UI;
using ZP.Game.Common;

/// A card that lies face down until it is turned over.
public sealed class UIItemIconCard : UIItemIcon
{
    /// Amounts above it are shortened.
    const long Longest = 99999;

    /// Common, rare, epic, legendary: the light in which a card is shown. Other things have the last.
    static readonly Colour[] lights = [Colour.FromHex("C6D4EA"), Colour.FromHex("4FA2F6"), Colour.FromHex("B883F0"), Colour.FromHex("FFE788")];

    /// What is left of the flash after each step of the turn.
    const float FlashLeft = 0.651f;

    public SceneObject back, front;
    public UISkillCard skillCard;
    public MVSpriteAtlasImageRenderer thumb;
    public MVAtlasLabel txtAmount;
    public UIItemTagView itemTagView;

    /// Of cards only.
    public Text? txtName;

    /// Whether turning it lights the screen.
    public bool useOpenVolumeEffect;
    public ScreenEffect openVolumeEffect;

    /// One for each tier of cards, the lowest first.
    public Particles[] particleEffects = [];

    public float baseScale = 0.4f;

    /// Seconds of a whole turn at speed 1.
    public float openingDurationSec = 0.2f;

    [NotSaved] public float openEffectVolumeWeight;
    [NotSaved] public Colour light = lights[^1];
    [NotSaved] public Particles? currentParticleEffect;

    public override Style style => Style.Card;

    public override void Draw(int index, ItemData data, long amount, ItemTag itemTag, UIItemIconDisplayOption? displayOption = null)
    {
        base.Draw(index, data, amount, itemTag, displayOption);
        bool isCard = data.itemType == ITEM_TYPE.SKILL_CARD;
        thumb.Object.Active = !isCard;
        skillCard.Object.Active = isCard;
        light = lights[^1];
        txtName?.Value = "";
        if (isCard)
        {
            var card = SkillCardDataManager.Instance.FindObject(data.itemTypeValue);
            skillCard.Draw(card);
            light = lights[Math.Clamp(card.tier, 1, lights.Length) - 1];
            txtName?.Value = card.locName.GetML();
            openEffectVolumeWeight = card.tier * 0.1f + 0.6f;
            currentParticleEffect = particleEffects.Length == 0 ? null : particleEffects[Math.Clamp(card.tier, 1, particleEffects.Length) - 1];
        }
        else
        {
            thumb.visible = true;
            thumb.SpriteName = data.iconResourceLarge;
        }
        txtAmount.Draw(AmountOf(data, amount, Longest));
        StateOpen();
    }

    public override void ShowBackground() { }
    public override void HideBackground() { }
    public override void ShowDimd() { }
    public override void HideDimd() { }
    public override void ShowItemTag() => itemTagView.Draw(itemTag);
    public override void HideItemTag() => itemTagView.Clear();

    public override void Clear()
    {
        itemTagView.Clear();
        base.Clear();
    }

    public override void OnPop() => Reset();

    public override void OnPush()
    {
        Reset();
        base.OnPush();
    }

    /// Face down.
    public void StateReady()
    {
        Show(back, front);
        front.Scale = new(0, baseScale, baseScale);
        openVolumeEffect.Enabled = false;
    }

    /// Face up.
    public void StateOpen() => Show(front, back);

    public void StateOpening(Action<UIItemIconCard>? onComplete, float tweenSpeed)
    {
        SoundManager.Instance?.PlayUIEffect(UIEffectType.CARDBOX_TUNROVER);
        float half = openingDurationSec * 0.5f / tweenSpeed;
        App.Tweens.Scale(back, back.Scale with { X = 0 }, half).Then(() =>
        {
            back.Active = false;
            openVolumeEffect.Enabled = useOpenVolumeEffect;
            openVolumeEffect.Weight = openEffectVolumeWeight;
            openVolumeEffect.Colour = light;
            front.Active = true;
            App.Tweens.Scale(front, front.Scale with { X = baseScale }, half).Each(() => openVolumeEffect.Weight *= FlashLeft).Then(() =>
            {
                openVolumeEffect.Weight = 0;
                openVolumeEffect.Enabled = false;
                front.Scale = new(baseScale);
                if (currentParticleEffect is { } effect)
                {
                    effect.Object.Active = true;
                    effect.Play();
                }
                onComplete?.Invoke(this);
            });
        });
    }

    void Show(SceneObject up, SceneObject down)
    {
        App.Tweens.StopAll(back);
        App.Tweens.StopAll(front);
        up.Scale = new(baseScale);
        up.Active = true;
        down.Active = false;
    }

    void Reset()
    {
        skillCard.Clear();
        foreach (var effect in particleEffects)
        {
            effect.Stop(vanish: true);
            effect.Object.Active = false;
        }
        currentParticleEffect = null;
        openEffectVolumeWeight = 0;
    }
}
