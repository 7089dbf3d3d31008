namespace TQ.Player;

/// The patients whom the player can send to bed. One of them is chosen.
public sealed class TQPlayerCharacters : TQPlayerSystem<TQPlayerCharacter, EntityCharacter, int>
{
    /// The first one when nobody was chosen, who then stays it. None when the player has nobody.
    public TQPlayerCharacter? SelectedCharacter
    {
        get
        {
            foreach (var character in _list)
                if (character.isSelected) return character;
            if (_list.Count == 0) return null;
            _list[0].isSelected = true;
            return _list[0];
        }
    }

    public override void Set(TQPlayer owner, IEnumerable<EntityCharacter>? records)
    {
        base.Set(owner, records);
        if (records != null && _list.Count > 0) Select(_list[0].characterId);
    }

    public TQPlayerCharacter? GetCharacter(int characterId) => Get(characterId);

    /// 0 and less choose nobody else.
    public void Select(int characterId)
    {
        if (characterId <= 0) return;
        foreach (var character in _list) character.isSelected = character.characterId == characterId;
    }

    public bool HasLevelUpAble()
    {
        foreach (var character in _list)
            if (character.ValidLevelUp(owner)) return true;
        return false;
    }
}

public sealed class TQPlayerCharacter : TQPlayerSystemItem<EntityCharacter, int>
{
    public CharacterData info { get; private set; } = null!;
    public int level { get; private set; }
    public bool isSelected { get; internal set; }

    public int characterId => _original.characterId;

    public override void Set(EntityCharacter record)
    {
        base.Set(record);
        info = CharacterDataManager.Instance.FindObject(record.characterId);
        level = record.level;
    }

    /// The next level exists, and the player can pay it.
    public bool ValidLevelUp(TQPlayer owner) =>
        CharacterSkillDataManager.Instance.GetData(characterId, level) is { hasNextSkill: true } skill && TQCostTypeExt.HasCost(owner, skill.GetNextCost());
}
