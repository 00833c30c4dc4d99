namespace LocalServer;

public sealed partial class Zone
{
    /// <summary>Guilds fight here for a castle or a manor. Who falls rises at once and fights on, so a fall costs neither goods nor gold.</summary>
    internal bool IsBattlefield => Siege is not null || ManorBattle is not null;
}
