public static partial class TQSkillDescriptionUtil
{
    /// A number within an explanation, with the text around it.
    public sealed class ExplainInfo(string headerDefault, string headerAccent, string pre, float value, string post)
    {
        public readonly float value = value;

        readonly string text = $"{pre}{value:0.##}{post}";

        /// Headers name colours: "0" and nothing are none.
        public string GetValueString(bool isDefault)
        {
            string header = headerDefault == "" || isDefault ? headerDefault : headerAccent;
            return (header is "" or "0" ? text : $"{{H{header}}}{text}{{/H}}").GetReplaceML();
        }
    }
}
