/*
 * Answers CS_GMCommand with a result, the command's values and position, and two item lists.
 */
namespace VYRShareLib;

/// <summary>The outcome of a game master's command.</summary>
[Message(9001, 182)]
public partial class SC_GMCommand : IPacket
{
    [Wire(1)] public eCommonResult result;
    /// <summary>
    /// From here to position, each wire number is one higher than in CS_GMCommand, because result
    /// comes first.
    /// </summary>
    [Wire(2)] public eGMCmdType command;
    [Wire(3)] public long value;
    [Wire(4)] public long value2;
    [Wire(5)] public long value3;
    [Wire(6)] public long value4;
    [Wire(7)] public VYRVector position;
    [Wire(8)] public List<ItemIdCountPair> gainItems = [];
    [Wire(9)] public List<Item> items = [];
}
