namespace VYRShareLib;

/// <summary>The outcome of the login after a lost connection, with the character's quests.</summary>
[Message(1010, 377, Releases = 1009)]
public partial class SC_LoginFastGameServer : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public bool isLoginServer;
    [Wire(3)] public List<Quest> questList = [];
}
