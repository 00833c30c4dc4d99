/*
 * Runs TableGenerator in memory on small pieces of source and checks what it reports and when it
 * works again. Compile turns a text into a compilation, and Run applies the generator and returns
 * its diagnostics or, if there are none, the compile errors of the result. The theory compares the
 * diagnostic id together with the source text at its location, so a report at the wrong place
 * fails as well. The caching test drives the generator itself because it needs the recorded steps.
 */
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using VYRShareLib.Codecs.Tables;

namespace VYRShareLibTests.Tables;

/// <summary>A wrong table attribute is a compile error at the member that has it.</summary>
public class GeneratorTests
{
    /// <summary>
    /// The runtime lists here the assemblies it can load for this process, including the library
    /// under test, so the compiled source can use its attributes.
    /// </summary>
    static readonly MetadataReference[] references =
        [.. ((string)AppContext.GetData("TRUSTED_PLATFORM_ASSEMBLIES")!).Split(Path.PathSeparator).Select(path => MetadataReference.CreateFromFile(path))];

    [Theory]
    [InlineData("[Index(0)] public virtual int a { get; set; } [Index(0)] public virtual int b { get; set; }", "TAB003 b")]
    [InlineData("[Index(-1)] public virtual int a { get; set; }", "TAB002 a")]
    [InlineData("[Index(0)] public virtual uint a { get; set; }", "TAB004 a")]
    [InlineData("[Index(0)] public virtual List<Other> a { get; set; }", "TAB004 a")]
    [InlineData("[Index(0)] public virtual Any a { get; set; } } [TableRecord] public abstract class Any {", "TAB004 a")]
    [InlineData("[Index(0)] public virtual Dictionary<float, int> a { get; set; }", "TAB004 a")]
    [InlineData("[Index(0)] public int a { get; set; }", "TAB006 a")]
    [InlineData("[Index(0)] public virtual int a { get; }", "TAB006 a")]
    [InlineData("[Index(0)] public int a;", "TAB006 a")]
    [InlineData("public Row(int a) { }", "TAB001 Row")]
    [InlineData("[Index(0)] public virtual int a { get; set; } } [TableRecord] public class More : Row { [Index(0)] public virtual int b { get; set; }", "TAB003 b")]
    [InlineData("} [TableRecord] public struct Pair { [Index(0)] public string a;", "TAB005 a")]
    [InlineData("} public class Plain { [Index(0)] public virtual int a { get; set; }", "TAB007 a")]
    [InlineData("} [TableRecord, TableUnion(\"kind\", typeof(Row))] public abstract class Base {", "TAB008 Base")]
    [InlineData("} [CsvRecord] public class Line { public List<int> a;", "TAB010 a")]
    [InlineData("[Index(0)] public virtual Dictionary<DayOfWeek, List<Row>> a { get; set; } [Index(7)] public virtual int b { get; set; }", "")]
    public void Wrong_table_attributes_are_reported_at_their_member(string members, string expected)
    {
        // The members are placed inside Row. A case that starts with "}" closes Row early and
        // opens another type, which the last brace here then closes.
        var source = $"using System; using System.Collections.Generic; using VYRShareLib; namespace N; public class Other {{ }} [TableRecord] public class Row {{ {members} }}";
        Assert.Equal(expected,
            string.Join(" ", Run(source).Select(mistake => $"{mistake.Id} {source.Substring(mistake.Location.SourceSpan.Start, mistake.Location.SourceSpan.Length)}")));
    }

    [Fact]
    public void Code_of_unchanged_table_records_is_not_regenerated()
    {
        var stop = TestContext.Current.CancellationToken;
        var compilation = Compile("using VYRShareLib; [TableRecord] public class Row { [Index(0)] public virtual int a { get; set; } }");
        // Step tracking has to be switched on, or the result holds no steps to check.
        // RunGenerators returns a new driver with the cache, and the second run must start from
        // that one.
        var driver = CSharpGeneratorDriver.Create([new TableGenerator().AsSourceGenerator()],
            driverOptions: new GeneratorDriverOptions(default, trackIncrementalGeneratorSteps: true)).RunGenerators(compilation, stop);
        var result = driver.RunGenerators(compilation.AddSyntaxTrees(CSharpSyntaxTree.ParseText("class Unrelated { }", cancellationToken: stop)), stop).GetRunResult().Results[0];
        // Without this, a generator that produced nothing would pass, because Assert.All accepts
        // an empty sequence.
        Assert.NotEmpty(result.GeneratedSources);
        Assert.All(result.TrackedOutputSteps.Values.SelectMany(steps => steps).SelectMany(step => step.Outputs), output =>
            Assert.True(output.Reason is IncrementalStepRunReason.Cached or IncrementalStepRunReason.Unchanged));
    }

    static IEnumerable<Diagnostic> Run(string source)
    {
        CSharpGeneratorDriver.Create(new TableGenerator()).RunGeneratorsAndUpdateCompilation(Compile(source), out var output, out var mistakes);
        // If the attributes are right, the generated code has to compile.
        return mistakes.Length > 0 ? mistakes : output.GetDiagnostics().Where(d => d.Severity == DiagnosticSeverity.Error);
    }

    /// <summary>
    /// The sources have no Main method, so they must be compiled as a library.
    /// </summary>
    static CSharpCompilation Compile(string source) => CSharpCompilation.Create("Test", [CSharpSyntaxTree.ParseText(source)],
        references, new CSharpCompilationOptions(OutputKind.DynamicallyLinkedLibrary));
}
