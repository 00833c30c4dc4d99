namespace LocalServer;

public sealed partial class Zone
{
    /// <summary>Whether guilds fight here for a castle or a manor. Deaths then cost neither items nor gold.</summary>
    internal bool IsBattlefield => Siege is not null || ManorBattle is not null;
}
