/*
 * Checks that the codec and protobuf-net write identical bytes for one generated login reply, then
 * times both. The message is filled by reflection over the character's properties, and the
 * protobuf-net model is built by reflection from the same wire attributes that number the fields.
 * Both sides reuse one message, one stream each and the same encoded body, so the times cover
 * encoding and decoding rather than preparation.
 */
using System.Reflection;
using ProtoBuf.Meta;
using VYRShareLib;

namespace Bench;

/// <summary>Encodes and decodes a login reply with 50 characters, compared with protobuf-net and the same fields.</summary>
static class CodecBenchmark
{
    public static void Run()
    {
        var message = Message();
        var codec = new VYRShareLibSerializer();
        var stream = new ByteStream();
        var peer = Peer();
        var peerStream = new MemoryStream();

        codec.Serialize(stream, message);
        peer.Serialize(peerStream, message);
        var body = stream.Written.ToArray();
        // The comparison is only fair if both do the same work, so a difference in a single byte
        // stops the benchmark before anything is timed.
        if (!body.AsSpan().SequenceEqual(peerStream.ToArray()))
            throw new InvalidOperationException("The codec and protobuf-net write different bytes");
        Console.WriteLine($"50 characters in {body.Length} bytes, the same from both");

        Measure.Compare("encode", ("codec", Encode), ("protobuf-net", EncodeWithPeer));
        Measure.Compare("decode",
            ("codec", () => codec.Deserialize(body, typeof(SC_LoginGameServer))),
            ("protobuf-net", () => peer.Deserialize<SC_LoginGameServer>((ReadOnlySpan<byte>)body)));

        void Encode()
        {
            // Rewinds the stream, or each run would append another copy and the stream would keep
            // growing. The peer's stream is emptied for the same reason.
            stream.Length = 0;
            codec.Serialize(stream, message);
        }

        void EncodeWithPeer()
        {
            peerStream.SetLength(0);
            peer.Serialize(peerStream, message);
        }
    }

    static SC_LoginGameServer Message()
    {
        var message = new SC_LoginGameServer { serverUtcNow = DateTime.UnixEpoch.Ticks, serverVersion = "1.2.3" };
        // The fixed seed gives the same values, and so the same body, in each run of the program.
        var random = new Random(1);
        for (var i = 0; i < 50; i++)
        {
            var character = new UserCharacter();
            foreach (var property in typeof(UserCharacter).GetProperties())
            {
                var type = property.PropertyType;
                // The limits are exclusive, so a byte gets 1 to 255 and a short 1 to 32767, which
                // Convert.ChangeType accepts without overflow. Starting at 1 keeps numbers from
                // being the default 0, which would be left out of the encoded bytes.
                var limit = type == typeof(byte) ? 256
                    : type == typeof(short) ? 32768
                    : 1 << 24;
                var value = type == typeof(string) ? "Character " + i
                    : type == typeof(DateTime) ? DateTime.UnixEpoch.AddSeconds(random.Next())
                    : Convert.ChangeType(random.Next(1, limit), type);
                property.SetValue(character, value);
            }
            message.userCharacters.Add(character);
        }
        return message;
    }

    static TypeModel Peer()
    {
        var model = RuntimeTypeModel.Create();
        foreach (var type in new[] { typeof(SC_LoginGameServer), typeof(UserInfo), typeof(UserCharacter) })
        {
            var described = model.Add(type, applyDefaultBehaviour: false);
            foreach (var member in type.GetMembers())
            {
                // Members without a wire number stay out of the model, as protobuf-net's default
                // behaviour is off and only the fields added here are written.
                if (member.GetCustomAttribute<WireAttribute>() is not { } wire)
                    continue;
                var field = described.AddField(wire.Number, member.Name);
                // Skips default values except dates, as the codec does.
                var valueType = (member as FieldInfo)?.FieldType ?? ((PropertyInfo)member).PropertyType;
                if (valueType.IsValueType && valueType != typeof(DateTime))
                    field.DefaultValue = Activator.CreateInstance(valueType);
            }
        }
        // Compiling here keeps the cost of generating the serializer out of the timed runs.
        return model.Compile();
    }
}
