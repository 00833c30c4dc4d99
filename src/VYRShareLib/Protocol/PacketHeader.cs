/*
 * Gives the layout by which Packet reads and writes header fields in place. Each position is the
 * previous position plus the previous size, so changing one size moves the fields after it.
 */
namespace VYRShareLib;

/// <summary>The ten-byte header of a frame, little-endian. The last two bytes are reserved and always 0.</summary>
public struct PacketHeader
{
    /// <summary>
    /// Packet.MakeHeader stores the length of the whole frame here, header included.
    /// </summary>
    public const int HEADER_LENGTH_SIZE = 4;
    public const int HEADER_TYPE_SIZE = 2;
    public const int HEADER_SEQ_SIZE = 2;
    public const int HEADER_CRC_SIZE = 1;
    public const int HEADER_ENC_SIZE = 1;
    public const int HEADER_ETC_SIZE = HEADER_CRC_SIZE + HEADER_ENC_SIZE;
    /// <summary>
    /// 4 + 2 + 2 + 2 = 10, which is also where PacketBuilder starts the encoded message.
    /// </summary>
    public const int HEADER_SIZE = HEADER_LENGTH_SIZE + HEADER_TYPE_SIZE + HEADER_SEQ_SIZE + HEADER_ETC_SIZE;

    public const int HEADER_LENGTH_POSITION = 0;
    public const int HEADER_TYPE_POSITION = HEADER_LENGTH_POSITION + HEADER_LENGTH_SIZE;
    public const int HEADER_SEQ_POSITION = HEADER_TYPE_POSITION + HEADER_TYPE_SIZE;
    public const int HEADER_CRC_POSITION = HEADER_SEQ_POSITION + HEADER_SEQ_SIZE;
    public const int HEADER_ENC_POSITION = HEADER_CRC_POSITION + HEADER_CRC_SIZE;

    public int length;
    public ushort type;
    public ushort seq;
    public byte crc;
    public byte enc;
}
