using Morvale.Templates;

// What the application's shell asks of parts that are not built yet. Each class goes when its own file comes.

/// Covers the screen while somebody waits.
public sealed class TQLoadingLayer : MonoSingleton<TQLoadingLayer>
{
    public enum ClipType { UNDEFINED = 0, NETWORKING = 1, AD = 2, RELAY_NETWORK = 4 }

    readonly Dictionary<ClipType, int> holds = [];

    public bool IsActivating => holds.Count > 0;

    public void Show(ClipType clipType, float delaySec, float limitSec) => holds[clipType] = holds.GetValueOrDefault(clipType) + 1;

    public void Hide(ClipType clipType, bool force)
    {
        if (holds.TryGetValue(clipType, out int count) && (force || count < 2)) holds.Remove(clipType);
        else if (count > 0) holds[clipType] = count - 1;
    }
}

public class TQRewardGettingLayer : Component
{
    public virtual bool OnBackKey() => false;
}

/// Who takes part in a battle, as the lobby chose them.
public sealed class UIPlayerCharacterData
{
    public int index;
    public TQPlayer owner = null!;
    public int characterId, level;
}
