/*
 * Answers CS_WebEventItemRestoreReward with the restored item, and releases the lock of message
 * 14032.
 */
namespace VYRShareLib;

[Message(14033, 566, Releases = 14032)]
public partial class SC_WebEventItemRestoreReward : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(3)] public Item restoreItem = new();
}
