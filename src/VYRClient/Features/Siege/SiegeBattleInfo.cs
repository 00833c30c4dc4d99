namespace VYRClient;

public partial class SiegeBattleInfo
{
    public long CrownOwnerCharID { get; set; } // TODO(Siege)
}
