namespace VYRShareLib;

/// <summary>A mail with its text and the one kind of item attached.</summary>
[WireRecord(64)]
public partial class MailHeader
{
    [Wire(1)] public virtual long idx { get; set; }
    [Wire(2)] public virtual string? senderName { get; set; } // a name, or a text key when the game sent it
    [Wire(3)] public virtual int mailType { get; set; } // an eMailType
    [Wire(4)] public virtual int mailSubType { get; set; } // an eMailSubType
    [Wire(5)] public virtual int status { get; set; } // 2 is read, 3 emptied, anything else new
    [Wire(6)] public virtual string? title { get; set; }
    [Wire(7)] public virtual DateTime regDate { get; set; }
    [Wire(8)] public virtual DateTime expireDate { get; set; }
    [Wire(9)] public virtual int attachedItemId { get; set; } // 0 without one
    [Wire(10)] public virtual long attachedItemCount { get; set; }
    [Wire(11)] public virtual string? message { get; set; } // the text, or a text key and its arguments, separated by bars
    [Wire(12)] public virtual int reforgeEnchant { get; set; }
    [Wire(13)] public virtual int reforgeId1 { get; set; }
    [Wire(14)] public virtual int reforgeId2 { get; set; }
    [Wire(15)] public virtual int reforgeId3 { get; set; }
    [Wire(16)] public virtual int reforgeId4 { get; set; }
    [Wire(17)] public virtual int reforgeId5 { get; set; }
    [Wire(18)] public virtual int reforgeId6 { get; set; }
    [Wire(19)] public virtual int reforgeId7 { get; set; }
    [Wire(20)] public virtual int reforgeId8 { get; set; }
    [Wire(21)] public virtual int reforgeId9 { get; set; }
    [Wire(22)] public virtual int reforgeId10 { get; set; }
}
