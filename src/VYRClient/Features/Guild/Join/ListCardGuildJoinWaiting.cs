namespace VYRClient;

/// <summary>The guild that the player has applied to or is invited by.</summary>
public class ListCardGuildJoinWaiting : ListCardGuildJoinSearch
{
    public override void SetData()
    {
        base.SetData();
        SetLabel("lbl_membernum_s", MemberCount);
    }
}
