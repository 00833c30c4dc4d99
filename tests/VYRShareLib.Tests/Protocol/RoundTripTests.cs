/*
 * Checks the serializer over the types in Wire.Classes with objects made from fixed seeds, so a
 * failing case can be repeated exactly. One test compares decoded objects with those sent, one
 * feeds damaged bodies to the decoder, and one measures what encoding allocates.
 */
using VYRShareLib;

namespace VYRShareLibTests.Protocol;

public class RoundTripTests
{
    [Fact]
    public void Every_message_and_record_is_decoded_as_it_was_encoded()
    {
        Assert.NotEmpty(Wire.Classes);
        foreach (var type in Wire.Classes)
        {
            for (var seed = 0; seed < 20; seed++)
            {
                var sent = Wire.Random(type, new Random(seed));
                Wire.AssertSame(sent, Wire.Decode(type, Wire.Encode(sent)), $"{type.Name} of seed {seed}");
            }
        }
    }

    /// <summary>Damaged bytes cause only the codec's own exception, and never allocate more than their length allows.</summary>
    [Fact]
    public void Damaged_bodies_throw_only_WireFormatException_and_allocate_little()
    {
        for (var seed = 0; seed < 5000; seed++)
        {
            var random = new Random(seed);
            var type = Wire.Classes[random.Next(Wire.Classes.Length)];
            var body = Wire.Encode(Wire.Random(type, random));
            // Keeps 0 to body.Length bytes, so the cut may leave nothing or everything.
            if (random.Next(2) == 0)
                body = body[..random.Next(body.Length + 1)];
            // Overwrites up to three bytes; an empty body is skipped because it has no index to
            // write to.
            for (var i = random.Next(4); i > 0 && body.Length > 0; i--)
                body[random.Next(body.Length)] = (byte)random.Next(256);
            if (random.Next(8) == 0)
                random.NextBytes(body);

            var before = GC.GetAllocatedBytesForCurrentThread();
            try { Wire.Decode(type, body); }
            catch (WireFormatException) { }
            var allocated = GC.GetAllocatedBytesForCurrentThread() - before;
            // The limit grows with the body: 10 bytes may cost less than 65,536 + 20,480 = 86,016
            // bytes, so a forged length cannot cause a huge array.
            Assert.True(allocated < 64 * 1024 + body.Length * 2048L, $"{type.Name} of seed {seed}: {allocated} bytes for a body of {body.Length}");
        }
    }

    [Fact]
    public void Encoding_allocates_nothing()
    {
        var codec = new VYRShareLibSerializer();
        var stream = new ByteStream(1 << 16);
        foreach (var type in Wire.Classes)
        {
            var value = Wire.Random(type, new Random(1));
            // This unmeasured call absorbs one-time allocations; only the second call must
            // allocate nothing.
            codec.Serialize(stream, value);
            stream.Length = 0;
            var before = GC.GetAllocatedBytesForCurrentThread();
            codec.Serialize(stream, value);
            Assert.True(GC.GetAllocatedBytesForCurrentThread() == before, type.Name);
            stream.Length = 0;
        }
    }
}
