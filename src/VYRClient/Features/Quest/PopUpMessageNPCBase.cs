namespace VYRClient;

/// <summary>What the popups of a talk with an NPC have in common.</summary>
public abstract partial class PopUpMessageNPCBase : UIPopup2
{
    public bool IsRemainAdditionMsgForShow() => false; // TODO(Quest)
}
