/*
 * Forwards lookups of result messages to loaderPacketMsg.
 */
namespace VYRShareLib;

public partial class DataManager
{
    public MsgTable? GetPacketMsgTable(int packetId) => loaderPacketMsg.GetPacketMsgTable(packetId);

    /// <summary>
    /// An unknown id gives an empty string, but a row without a LocalKey gives null.
    /// </summary>
    public string? GetPacketMsgLocalKeyByPacketID(int packetId) => GetPacketMsgTable(packetId) is { } row ? row.LocalKey : "";
}
