using VYRShareLib;

namespace VYRClient;

/// <summary>A mail whose data can be replaced, so that references to the object stay valid.</summary>
public class MailDefault : MailHeader
{
    public void CopyMailData(MailHeader header)
    {
        idx = header.idx;
        senderName = header.senderName;
        mailType = header.mailType;
        title = header.title;
        status = header.status;
        attachedItemId = header.attachedItemId;
        attachedItemCount = header.attachedItemCount;
        regDate = header.regDate;
        expireDate = header.expireDate;
        mailSubType = header.mailSubType;
        message = header.message;
    }

    [PublicAPI] public void ClearMailData() => CopyMailData(new MailHeader { senderName = "", title = "", message = "" });
}
