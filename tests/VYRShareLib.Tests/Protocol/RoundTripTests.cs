using CsCheck;
using VYRShareLib;

namespace VYRShareLibTests.Protocol;

public class RoundTripTests
{
    static readonly Gen<(Type Type, int Seed)> Objects = Gen.Select(Gen.Int[0, Wire.Classes.Length - 1], Gen.Int, (at, seed) => (Wire.Classes[at], seed));

    [Fact]
    public void Every_class_comes_back_as_it_was_sent()
    {
        Assert.NotEmpty(Wire.Classes);
        foreach (var type in Wire.Classes)
            Gen.Int.Sample(seed =>
            {
                var sent = Wire.Random(type, new Random(seed));
                Wire.AssertSame(sent, Wire.Decode(type, Wire.Encode(sent)), type.Name);
            }, iter: 20, threads: 1);
    }

    /// <summary>Faulty bytes end in the codec's own error, and never cost more memory than their number allows for.</summary>
    [Fact]
    public void Damaged_bodies_do_no_harm() => Objects.Sample(sample =>
    {
        var random = new Random(sample.Seed);
        var body = Wire.Encode(Wire.Random(sample.Type, random));
        if (random.Next(2) == 0)
            body = body[..random.Next(body.Length + 1)];
        for (var i = random.Next(4); i > 0 && body.Length > 0; i--)
            body[random.Next(body.Length)] = (byte)random.Next(256);
        if (random.Next(8) == 0)
            random.NextBytes(body);

        var before = GC.GetAllocatedBytesForCurrentThread();
        try { Wire.Decode(sample.Type, body); }
        catch (WireFormatException) { }
        var allocated = GC.GetAllocatedBytesForCurrentThread() - before;
        Assert.True(allocated < 64 * 1024 + body.Length * 2048L, $"{sample.Type.Name}: {allocated} bytes for a body of {body.Length}");
    }, iter: 5000, threads: 1);

    [Fact]
    public void Encoding_allocates_nothing()
    {
        var codec = new VYRShareLibSerializer();
        var stream = new ByteStream(1 << 16);
        foreach (var type in Wire.Classes)
        {
            var value = Wire.Random(type, new Random(1));
            codec.Serialize(stream, value);
            stream.Length = 0;
            var before = GC.GetAllocatedBytesForCurrentThread();
            codec.Serialize(stream, value);
            Assert.True(GC.GetAllocatedBytesForCurrentThread() == before, type.Name);
            stream.Length = 0;
        }
    }
}
