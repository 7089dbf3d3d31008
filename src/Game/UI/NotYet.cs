using Morvale.ObjectPooling;
using TQ.Purchase;
using ZP.Game.Common;

// Classes of other screens that are not built yet. Each goes when its own file comes.

public class UILayerMultiReady : UILayer
{
    public virtual void Init(bool ignoreShowHelp) { }
}

public class UILayerMainContentCard : TQMainContent;

public class UILayerMainContentLab : TQMainContent;

public class UIMaintenanceView : Component
{
    public void Show(TQPlayerMaintenance? maintenance) => Object.Active = maintenance is { IsNull: false };
    public void Hide() => Object.Active = false;
}

public abstract class NotYet : PopupItem
{
    public override void Init() { }
    public override void Dispose() { }
}

public class PopupAnnouncement : NotYet { public void Show() { } }

public class PopupConfigure : NotYet { public void Show() { } }

public class PopupLoginReward : NotYet { public void Show(bool markingViewedPopup, Action? onClose) { } }

public class PopupMailBox : NotYet { public void Show() { } }

public class PopupMission : NotYet { public void Show() { } }

public class PopupMyInfo : NotYet { public void Show(Action? onChangedNickname) { } }

public class PopupWallet : NotYet { public void Show() { } }

public class PopupBattleResult : NotYet { public void Show(PopupBattleResultParam param, Action? onComplete) { } }

public class PopupScenarioCutScene : NotYet { public void Show(string scenePath, Action? onComplete, float skipButtonDelaySec) { } }

public class PopupSuggestGrowUp : NotYet { public void Show(Action<UIMainMenuButton.ButtonId>? onSelect) { } }

public class PopupCardDetail : NotYet
{
    public enum ViewMode { INFO = 1, MANAGE = 2 }

    public PopupCardDetail Show(ViewMode viewMode, TQPlayerSkillCard playerCard, TQPlayerSkillCardDeckPreset? currentDeck, Action<bool>? onClosed) => this;
    public void HideEquippedButton() { }
}

public class UIPlayerSkillCardSimpleData(TQPlayerSkillCardDeckPreset preset, TQPlayerSkillCard? skillCard, bool isLockSlot)
{
    public TQPlayerSkillCardDeckPreset preset = preset;
    public TQPlayerSkillCard? skillCard = skillCard;
    public bool isLockSlot = isLockSlot;
}

public class UICharacterLevelUpLabel : Component
{
    public Text txtLabel;

    public void Play(SceneObject baseObject) { }
    public void Stop() { }
}

public class UIEmblemData(EmblemData info, TQPlayer? player)
{
    public EmblemData info = info;
    public TQPlayer? player = player;
}

public abstract class UnbuiltPopup : PopupItem
{
    public override void Init() { }
    public override void Dispose() { }
}

public class PopupEmblemDetail : UnbuiltPopup { public void Show(UIEmblemData data, Action? onChanged) { } }

