public sealed partial class EmblemData
{
    string _descriptMessage = "";
    string[] _descriptMessages = [];
    /// <summary>
    /// Doubles as the mark that the texts were made, since an empty text cannot tell "not yet" from
    /// "has none".
    /// </summary>
    DescriptionSource? _descriptionSource;

    /// Its lines.
    public string[] GetBuffDescriptions()
    {
        // With an empty description this calls InitBuffDescription every time, which then returns
        // at once.
        if (_descriptMessage == "") InitBuffDescription();
        return _descriptMessages;
    }

    public string GetBuffDescription()
    {
        if (_descriptMessage == "") InitBuffDescription();
        return _descriptMessage;
    }

    /// Once: a badge without a description stays without.
    public void InitBuffDescription()
    {
        if (_descriptionSource != null) return;
        // Set before the texts are made, so even a failed attempt is not repeated.
        _descriptionSource = new(this);
        _descriptMessages = TQSkillDescriptionUtil.ExplainLines(_descriptionSource);
        _descriptMessage = string.Join('\n', _descriptMessages);
    }

    public sealed class DescriptionSource(EmblemData _origin) : TQSkillDescriptionUtil.ISource
    {
        /// <summary>
        /// ISource wants an array, so the list is copied once, when the source is created.
        /// </summary>
        readonly int[] _buffIds = [.. _origin.buffIds];

        public string GetMessageId() => _origin.locBuffExp;
        public int GetSkillCardId() => -1;
        public int GetSkillCardLevel() => 1;
        public int GetServerBuffId() => -1;
        public int[] GetBuffIds() => _buffIds;
        public string GetActiveSkillId() => "";
        /// <summary>
        /// Null makes Row find nothing, so a SPECIAL_SKILL place would stay in the text.
        /// </summary>
        public int[]? GetSpecialBuffIds() => null;
    }
}
