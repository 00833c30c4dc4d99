namespace VYRClient;

public partial class ZonePlayer
{
    /// <summary>The name of the player's character, or an empty text.</summary>
    public string PCName => AccountInfo.IsInstall ? AccountInfo.Instance.GetCurrentCharaceter()?.name ?? "" : "";
}
