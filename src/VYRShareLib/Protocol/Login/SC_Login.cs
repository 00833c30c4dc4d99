namespace VYRShareLib;

/// <summary>The outcome of the login, with the server groups to choose from.</summary>
[Message(1001, 362, Releases = 1000)]
public partial class SC_Login : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public string? serverVersion;
    [Wire(3)] public string? serverProductVersion;
    [Wire(4)] public eAccountState accountState;
    [Wire(5)] public DateTime remainAccountDateTime; // end of accountState
    [Wire(6)] public DateTime lastLoginDateTime;
    [Wire(7)] public int lastServerGroupId;
    [Wire(8)] public List<ServerGroupInfo> serverGroupList = [];
    [Wire(9)] public bool isWhiteMember; // whether the account may enter closed server groups too
    [Wire(10)] public int svcId;
    [Wire(11)] public bool isReview; // this is a review server
    [Wire(12)] public string? reCaptchaURL;
    [Wire(13)] public bool appleRecoverButton;
}
