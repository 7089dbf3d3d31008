using ZP.Game.Common;

// What the application's shell asks of parts that are not built yet. Each class goes when its own file comes.

/// The stage's battle.
public class Battle : Component
{
    public CampaignBasicData CampaignData { get; set; } = null!;

    /// Told by the interface when the lamps go out.
    public Action? OnAmbientLightOff { get; private set; }

    public void SetAmbientLightEvent(Action? lightOff) => OnAmbientLightOff = lightOff;
}

public abstract class BaseBattleHandler : UpdateableMonoScript
{
    public Battle linkedBattle;
    protected CampaignBasicData CampaignBasicData = null!;
    protected int mainPlayerUnitTemplateId, mainPlayerUnitLevel;
    protected List<int>? aiUnitTemplateIds;

    public bool isInit { get; protected set; }

    public virtual void SetCampaignBasicData(CampaignBasicData data) => CampaignBasicData = data;

    public virtual void SetMainPlayerInfo(int unitTemplateId, int unitLevel) => (mainPlayerUnitTemplateId, mainPlayerUnitLevel) = (unitTemplateId, unitLevel);

    public virtual void SetAIUnits(List<int>? unitIds) => aiUnitTemplateIds = unitIds;

    public virtual void SetData()
    {
        TQCameraManager.Instance.SetMode(TQCameraManager.Mode.BATTLE);
        linkedBattle.CampaignData = CampaignBasicData;
        isInit = true;
    }

    public virtual void Dispose(Action? onComplete)
    {
        TQCameraManager.Instance?.SetMode(TQCameraManager.Mode.SCENE);
        isInit = false;
    }
}

public class BattleHandler : BaseBattleHandler
{
    public void Initialization(int scenarioNumber, int mainPlayerUnitID, int mainPlayerUnitLevel, List<int>? aiPlayerUnitIDs)
    {
        SetCampaignBasicData(CampaignDataManager.Instance.FindObject(scenarioNumber));
        SetMainPlayerInfo(mainPlayerUnitID, mainPlayerUnitLevel);
        SetAIUnits(aiPlayerUnitIDs);
        SetData();
    }
}

public class MissionBattleHandler : BaseBattleHandler
{
    public void Initialization(int scenarioNumber, int scenarioLv, int mainPlayerUnitID, int mainPlayerUnitLevel, List<int>? aiPlayerUnitIDs = null)
    {
        SetCampaignBasicData(ChallengeDataManager.Instance.FindObject(scenarioNumber, scenarioLv));
        SetMainPlayerInfo(mainPlayerUnitID, mainPlayerUnitLevel);
        SetAIUnits(aiPlayerUnitIDs);
        SetData();
    }
}

public class BattleEffectManager : UpdateableMonoScript
{
    public static BattleEffectManager? Instance => App.Current.Only<BattleEffectManager>();

    public virtual void Initialization() { }
}

/// None outside battles.
public class BattleUIManager : UpdateableMonoScript
{
    public static BattleUIManager? Instance => App.Current.Only<BattleUIManager>();

    public virtual void Initialization(Battle battle, BattleMode mode) { }
    public virtual void ShowPreview() { }
    public virtual bool OnBackKey() => false;
}

/// Covers the screen while somebody waits.
public sealed class TQLoadingLayer : Morvale.Templates.MonoSingleton<TQLoadingLayer>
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

public class TQTooltipManager : Component
{
    public virtual bool OnBackKey() => false;
}

public class TQRewardGettingLayer : Component
{
    public virtual bool OnBackKey() => false;
}

public class TQPlayer
{
    public bool isBot;
    public TQPlayerCharacters characters = new();
}

public class TQPlayerCharacters
{
    public (int characterId, int level) SelectedCharacter = (1000, 1);
}

/// Who takes part in a battle, as the lobby chose them.
public sealed class UIPlayerCharacterData
{
    public int index;
    public TQPlayer owner = null!;
    public int characterId, level;
}
