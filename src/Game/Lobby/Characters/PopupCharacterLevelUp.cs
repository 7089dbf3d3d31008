using TQ.ServerApis.Responses.Game;
using ZP.Game.Common;

/// What the next level brings, beside what the patient does now.
public sealed class PopupCharacterLevelUp : PopupItem
{
    public UISectionView current;

    /// The arrow between both.
    public SceneObject compare;
    public UISectionView next;
    public UICostButtonV2 btnConfirm;
    public Text txtComment;

    TQPlayerCharacter _playerCharacter = null!;

    /// Told the new level.
    Action<int>? _onConfirm;

    static TQRootV2 Root => TQRootV2.Instance;

    public override void Dispose() => _onConfirm = null;

    public void Show(int characterId, Action<int>? onConfirm)
    {
        (_playerCharacter, _onConfirm) = (Root.player.characters.GetCharacter(characterId)!, onConfirm);
        var skills = CharacterSkillDataManager.Instance;
        int level = _playerCharacter.level;
        var (now, then) = (skills.GetData(characterId, level), skills.GetData(characterId, level + 1));
        current.Draw(new("CHARACTER_LEVEL".GetML($"{level}"), now?.GetLevelUpExplain(null)));
        compare.Active = next.Object.Active = btnConfirm.Object.Active = then != null;
        txtComment.Value = (then != null ? "CHARACTER_LEVEL_UP_COMMENT" : "CHARACTER_LEVEL_UP_COMMENT2").GetML();
        if (then == null) return;
        next.Draw(new("CHARACTER_LEVEL".GetML($"{level + 1}"), then.GetLevelUpExplain(now)));
        btnConfirm.Draw("CHARACTER_LEVEL_UP".GetML(), now!.GetNextCost());
    }

    public void OnConfirm(bool isActive)
    {
        var tell = _onConfirm; // also when the player does not wait for the answer
        Root.serverApiManager.game.CharacterLevelUpgrade(_playerCharacter.characterId, reply =>
        {
            TQAppsFlyer.Create(TQAppsFlyerEventName.tq_character).Add(TQAppsFlyerEventParams.tq_char_id, reply.body.character!.characterId)
                .Add(TQAppsFlyerEventParams.tq_level, reply.body.character.level).Add(TQAppsFlyerEventParams.tq_is_reset, 0);
            tell?.Invoke(_playerCharacter.level);
            if (!IsGone) base.OnClose();
        });
    }

    public override void OnCancel() => base.OnClose();

    public override void OnClose() => OnCancel();
}
