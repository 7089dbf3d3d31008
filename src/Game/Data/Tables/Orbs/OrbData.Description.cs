public sealed partial class OrbData
{
    string _descriptMessage = "";

    /// Counts how many a side may have: as many as its card has levels, or one as soon as a buff must stand alone.
    public void SetDulpicationCount()
    {
        if (skillCardId > 0) duplicateCount = SkillCardLevelDataManager.Instance.FindObjects(skillCardId)?.Count ?? 0;
        else if (buffIds.Length == 0) duplicateCount = -1;
        else duplicateCount = buffIds.All(buff => BuffDataManager.Instance.FindObject(buff).duplicate) ? int.MaxValue : 1;
    }

    public string GetDescription()
    {
        if (_descriptMessage == "") _descriptMessage = string.Join('\n', TQSkillDescriptionUtil.ExplainLines(new DescriptionSource(this)));
        return _descriptMessage;
    }

    /// With a card, the numbers are those of its first level.
    public sealed class DescriptionSource(OrbData _origin) : TQSkillDescriptionUtil.ISource
    {
        readonly SkillCardLevelData? _skillCardLevel = _origin.skillCardId > 0 ? SkillCardLevelDataManager.Instance.FindObject(_origin.skillCardId, 1) : null;

        public string GetMessageId() => _origin.locOrbDescId;
        public int GetSkillCardId() => _origin.skillCardId;
        public int GetSkillCardLevel() => 1;
        public int GetServerBuffId() => _skillCardLevel?.serverBuffId ?? -1;
        public int[]? GetBuffIds() => _skillCardLevel != null ? _skillCardLevel.buffIds : _origin.buffIds;
        public string GetActiveSkillId() => _skillCardLevel?.activeSkillId ?? "";
        public int[]? GetSpecialBuffIds() => _skillCardLevel?.specialBuffIds;
    }
}
