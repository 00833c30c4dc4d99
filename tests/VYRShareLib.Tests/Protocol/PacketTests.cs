/*
 * Tests how packets are framed and buffered: writing and parsing the header, appending and
 * dropping received bytes, and gathering records into a batch. To send, a caller moves the
 * position past the header, serializes the body and calls MakeHeader last, because the header
 * contains the total length.
 */
using VYRShareLib;

namespace VYRShareLibTests.Protocol;

public class PacketTests
{
    [Fact]
    public void A_packet_consists_of_a_header_and_the_body()
    {
        // Leaves room for the ten header bytes, which MakeHeader fills in.
        var packet = new Packet { position = PacketHeader.HEADER_SIZE };
        new VYRShareLibSerializer().Serialize(packet.bodyStream, new CS_LobbySelectZone { reqZoneId = 5 });
        packet.MakeHeader(1060);
        // The length 0C counts header and body, 10 + 2 bytes. The id 1060 is 0x0424, sent low byte
        // first.
        Assert.Equal("0C 00 00 00 24 04 00 00 00 00 08 05", Wire.Hex(packet.array));

        // A reused packet keeps nothing of its old body, even if the new message has none.
        packet.seq = 7;
        // Clears seq as well: the 7 set above is missing from the header below.
        packet.OnReset();
        packet.position = PacketHeader.HEADER_SIZE;
        new VYRShareLibSerializer().Serialize(packet.bodyStream, new CS_LobbyPing());
        packet.MakeHeader(1062);
        Assert.Equal("0A 00 00 00 26 04 00 00 00 00", Wire.Hex(packet.array));
    }

    [Fact]
    public void A_packet_header_is_parsed_and_a_truncated_one_reads_as_zeros()
    {
        // The length field says 26 although just the header is given, so parsing does not need the
        // body.
        var bytes = Wire.Bytes("1A 00 00 00 CC 32 01 00 00 00");
        var packet = new Packet(bytes, 0, bytes.Length);
        Assert.Equal(26, packet.packetLength);
        Assert.Equal(13004, packet.type);
        Assert.Equal(1, packet.seq);
        Assert.Equal(0, packet.crc);
        Assert.Equal(0, packet.enc);

        // The array holds the whole header, but the count of 3 must be respected.
        var cut = new Packet(bytes, 0, 3);
        Assert.Equal(0, cut.packetLength);
        Assert.Equal(0, cut.type);
        Assert.Equal(0, cut.seq);
        Assert.Equal(0, cut.crc);
        Assert.Equal(0, cut.enc);
    }

    [Fact]
    public void A_packet_appends_received_bytes_and_drops_read_ones()
    {
        byte[] bytes = [1, 2, 3, 4, 5];
        var packet = new Packet();
        // A null array, a count of zero or less, and a range past the end (3 + 3 > 5) are ignored
        // without an exception.
        packet.Add(data: null, 0, 1);
        packet.Add(bytes, 0, 0);
        packet.Add(bytes, 0, -5);
        packet.Add(bytes, 3, 3);
        Assert.Equal(0, packet.streamLength);

        packet.Add(bytes, 1, 4);
        packet.position = 0;
        packet.ReadBufferRemove();
        Assert.Equal([2, 3, 4, 5], packet.array);
        // Three of the four bytes count as read, so the 5 remains.
        packet.position = 3;
        packet.ReadBufferRemove();
        Assert.Equal([5], packet.array);
        packet.position = 1;
        packet.ReadBufferRemove();
        Assert.Empty(packet.array);
    }

    [Fact]
    public void Login_messages_have_their_ids_and_packet_locks()
    {
        // The reply releases the lock 1000 that the request takes.
        Assert.Equal((1000, 1000, 0), (new CS_Login().PacketType, new CS_Login().PacketLock, new CS_Login().PacketRelease));
        Assert.Equal((1001, 0, 1000), (new SC_Login().PacketType, new SC_Login().PacketLock, new SC_Login().PacketRelease));
        Assert.Equal(typeof(SC_Login), VYRShareLibSerializer.MessageClass(1001));
        // An unknown id gives null, not an exception.
        Assert.Null(VYRShareLibSerializer.MessageClass(103));
    }

    [Fact]
    public void A_batch_counts_its_records()
    {
        var batch = new BData(1);
        new ExpHpData { level = 2, exp = 7 }.Build(batch);
        new ExpHpData { growPoint = 1 }.Build(batch);
        Assert.Equal(2, batch.count);
        // Records follow each other without a separator, and members that are 0 are left out, so
        // the second adds just 28 01. The buffer is cut at the write index, as it may be longer.
        Assert.Equal("08 02 10 07 28 01", Wire.Hex(batch._buffer[..batch._write_idx]));
        // The count 2 starts at the seventh byte of the header.
        Assert.Equal("00 00 00 00 00 00 02 00 00 00", Wire.Hex(batch.header));
    }
}
