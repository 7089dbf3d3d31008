using Morvale.Templates;

/// The settings that the first scene brings along.
public sealed class TQSettingsPack : MonoSingleton<TQSettingsPack>
{
    public TQSettings settingsProduction = new();

    public TQSettings GetSettings() => settingsProduction;
}
