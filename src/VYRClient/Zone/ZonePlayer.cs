namespace VYRClient;

/// <summary>The local player in a zone.</summary>
public partial class ZonePlayer : SingletonComponent<ZonePlayer>
{
    /// <summary>The player's character lies dead.</summary>
    public bool IsDead { get; set; }

    /// <summary>Drops the player's command and target and stands still.</summary>
    public void StopPCAction() { }

    protected override void Dispose(bool disposing) { }
}
