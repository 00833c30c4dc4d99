namespace VYRShareLib;

/// <summary>Everything that changed around the character since the last message. If one message both adds and removes a character, the client keeps it.</summary>
[Message(4039, 602)]
public partial class SC_SectionEvent : IPacket
{
    [Wire(1)] public List<Character> appearCharList = [];
    [Wire(2)] public Dictionary<int, MovePath> positionDic = []; // movements; each path holds its character's zId
    [Wire(3)] public List<int> disappearCharList = []; // characters that are now out of sight
    [Wire(4)] public List<int> dieCharList = [];
    [Wire(5)] public List<Action> battlePackageList = [];
    [Wire(6)] public List<CharacterUpdateEvent> charUpdatePackageList = [];
    [Wire(7)] public List<Character> spawnCharList = []; // characters that are new in the zone, and not only in sight
    [Wire(8)] public List<DropItem> dropItemInfoList = [];
    [Wire(9)] public Dictionary<int, MovePath> unManagedDetailPositionDic = []; // movements of players who are leaving the view
    [Wire(10)] public Dictionary<int, MovePath> disappearDetailDic = []; // paths on which characters left the view
}
