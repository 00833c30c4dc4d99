/*
 * Runs WireGenerator on the source text in Source, loads the compiled result and passes bytes
 * through the reader and writer it contains. The compiled Again method decodes a hex body into a
 * Sample and returns the hex of encoding it, so one string shows what was kept, merged or dropped.
 * The rows share one compilation, held in the lazy field Again.
 */
using System.Reflection;
using System.Runtime.Loader;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using VYRShareLib.Codecs.Wire;

namespace VYRShareLibTests.Protocol;

/// <summary>Generates, compiles and runs the codec of a record with every kind of collection.</summary>
public class CollectionsTests
{
    /// <summary>
    /// OnDeserializing empties numbers and map but not floats. Their initial items 5 and 9
    /// therefore do not appear in an expected result, while the 1 in floats stays in front of the
    /// decoded floats.
    /// </summary>
    const string Source = """
        using System; using System.Collections.Generic;
        namespace VYRShareLib;

        [WireRecord(900)]
        public class Sample
        {
            [Wire(1)] public List<int> numbers = [5];
            [Wire(2)] public float[] floats = [1];
            [Wire(3)] public HashSet<short> set = [];
            [Wire(4)] public Dictionary<int, List<int>> lists = [];
            [Wire(5)] public Dictionary<int, int> map = new() { [9] = 9 };
            [Wire(6)] public Place? place;
            [Wire(7)] public List<Kind> kinds;
            [Wire(8)] public double real;
            [Wire(9)] public List<DateTime> dates;
            [Wire(10)] public List<string> names;
            public void OnDeserializing() { numbers.Clear(); map.Clear(); }
        }

        [WireRecord(903)]
        public struct Place { [Wire(1)] public int x; }

        [WireEnum(904)]
        public enum Kind : short { None = 0, First = 1, Last = 2994 }

        [WireEntry(901, "int, List<int>")]
        [WireEntry(902, "int, int")]
        public sealed partial class VYRShareLibSerializer
        {
            public static string Again(string body)
            {
                var reader = new WireReader(Convert.FromHexString(body.Replace(" ", "")));
                var sample = Read(default(Sample), ref reader);
                var stream = new ByteStream();
                var writer = new WireWriter(stream);
                Write(sample, ref writer);
                writer.Finish();
                return BitConverter.ToString(stream.Written.ToArray()).Replace('-', ' ');
            }
        }
        """;

    /// <summary>
    /// Field 2 with four-byte values has the tag 2 * 8 + 5 = 0x15, and 1.0f is 00 00 80 3F with the
    /// low byte first.
    /// </summary>
    const string Floats = "15 00 00 80 3F"; // the encoded initial value of Sample.floats

    /// <summary>
    /// Lazy also keeps an exception, so a failed compilation fails all rows with the same message.
    /// </summary>
    static readonly Lazy<Func<string, string>> Again = new(Compile);

    /// <summary>
    /// Example: in 22 07 12 03 00 07 00 08 03, a dictionary entry has its packed list (0, 7, 0)
    /// before its key 3; it is written with the key first and one tag per item.
    /// </summary>
    [Theory]
    [InlineData("", Floats)]
    [InlineData("08 00 08 07 08 00", "08 00 08 07 08 00 " + Floats)]
    [InlineData("0A 03 00 07 00 08 01", "08 00 08 07 08 00 08 01 " + Floats)] // a packed list and a single item are merged into one list
    [InlineData("12 08 00 00 00 40 00 00 80 BF 15 00 00 00 00", Floats + " 15 00 00 00 40 15 00 00 80 BF 15 00 00 00 00")]
    [InlineData("18 07 18 07 18 01", Floats + " 18 07 18 01")] // a set drops duplicates
    [InlineData("22 07 12 03 00 07 00 08 03", Floats + " 22 08 08 03 10 00 10 07 10 00")]
    [InlineData("2A 00 2A 04 08 09 10 01", Floats + " 2A 04 08 00 10 00 2A 04 08 09 10 01")]
    [InlineData("32 00", Floats + " 32 00")]
    [InlineData("3A 03 01 B2 17", Floats + " 38 01 38 B2 17")]
    [InlineData("41 00 00 00 00 00 00 00 80", Floats)] // minus zero is not sent
    [InlineData("41 00 00 00 00 00 00 F8 FF", Floats + " 41 00 00 00 00 00 00 F8 FF")] // NaN is sent
    [InlineData("4A 00 4A 02 08 02", Floats + " 4A 00 4A 02 08 02")]
    [InlineData("52 00 52 01 41", Floats + " 52 00 52 01 41")]
    public void Generated_codec_reads_and_writes_every_kind_of_collection(string body, string same) => Assert.Equal(same, Again.Value(body));

    static Func<string, string> Compile()
    {
        // The out argument of the next call needs a variable of exactly the type Compilation.
        Compilation compilation = Sources.Compilation(CSharpSyntaxTree.ParseText(Source));
        CSharpGeneratorDriver.Create(new WireGenerator()).RunGeneratorsAndUpdateCompilation(compilation, out compilation, out _);
        var assembly = new MemoryStream();
        var result = compilation.Emit(assembly);
        // Emit reports errors in its result and does not throw for them, so they are checked
        // before loading.
        Assert.True(result.Success, string.Join('\n', result.Diagnostics.Where(d => d.Severity == DiagnosticSeverity.Error)));
        // Emit leaves the stream at its end, and loading starts at the current position.
        assembly.Position = 0;
        return AssemblyLoadContext.Default.LoadFromStream(assembly).GetType("VYRShareLib.VYRShareLibSerializer")!
            .GetMethod("Again", BindingFlags.Public | BindingFlags.Static)!.CreateDelegate<Func<string, string>>();
    }
}
