using Morvale.Templates;
using ZP.Game.Common;

// The smallest stand-ins for classes that are not built yet. Each goes when its own file comes.

public abstract class UILayer : Component
{
    protected TQPlayer? _owner => App.Only<TQRootV2>()?.player;
    public virtual void SetActive(bool value) => Object.Active = value;
    public virtual bool OnBackKey() => false;
    public bool GetActive() => Object.Active;
}

public class UICurrency : Component
{
    public Text txt;
    public string text { get => txt.Value; set => txt.Value = value; }
    public void SyncCostValue() { }
}

public class UIRewardView : Component
{
    public void Draw(IEnumerable<int> rewardIds) { }
    public void Draw(List<EntityItemActionResult>? items) { }
    public void Clear() { }
}

public class UIPageNavigation : Component
{
    public Event<int> onChange = new();
    public Event<int, int> onOutRange = new();
    public int Current { get; set; }
    public void Init(int min, int max, int current, Func<int, string>? labelFunction = null, Func<int, bool>? validator = null) => Current = current;
}

public class UICharacterThumb : Component
{
    public void Clear(int styleIndex) { }
    public void Draw(CharacterData? data, int styleIndex, int level, bool isDimd, string? charName = null) { }
    public void Spot() { }
}

public class TQUIResourceManager : MonoSingleton<TQUIResourceManager>
{
    public UIPlayerCharacterItem PopPlayerCharacterItem() => App.Prefabs.Load("seat-card").Clone().Get<UIPlayerCharacterItem>();
    public void PushPlayerCharacterItem(UIPlayerCharacterItem item) => item.Object.Destroy();
}

public class UISectionViewData(string? title, IEnumerable<string>? message)
{
    public string title = title ?? "";
    public List<string>? message = message == null ? null : [.. message];
}

public sealed class PopupContentNoticeToggle
{
    public string label = "";
    public Action<bool>? onClosed;
}

public abstract class NotYet : PopupItem
{
    public override void Init() { }
    public override void Dispose() { }
}

public class PopupContentNotice : NotYet { public void Show(string titleCode, IEnumerable<UISectionViewData> contentsDatas, PopupContentNoticeToggle? toggleOption = null) { } }
public class PopupBuyProduct : NotYet { public void Show(PaymentType paymentType, int productId, Action? onConfirm, Action<PaymentType, int>? onInfo, Func<bool>? validator) { } }
public class PopupChallengeCardBoxShop : NotYet { public void Show(Action? onClose) { } }
public class PopupCharacterDetail : NotYet
{
    public enum Mode { OWNED = 1, BUY = 2, RECOMMEND = 3 }
    public void Show(Mode mode, int characterId, int level, Func<bool, bool>? onConfirm, Action? onCancel) { }
}

public static partial class TQUIUtils
{
    public static bool RedirectShop(TQCostType costType, int costTypeValue, bool showNotEnoughMessage) => false;
}
