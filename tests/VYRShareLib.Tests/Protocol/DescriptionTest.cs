/*
 * Runs WireGenerator in memory on short snippets and compares the diagnostics it reports with the
 * expected ones. Each row gives a snippet, the id of its single diagnostic and the source text
 * that the diagnostic must point at.
 */
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using VYRShareLib.Codecs.Wire;

namespace VYRShareLibTests.Protocol;

/// <summary>A mistake in a description is an error at the place that has it.</summary>
public class DescriptionTest
{
    private static CancellationToken Stop => TestContext.Current.CancellationToken;

    /// <summary>
    /// A null id stands for a snippet without mistakes. Where two declarations clash, the later one
    /// is blamed: with two members numbered 1, the place is b.
    /// </summary>
    [Theory]
    [InlineData("[WireRecord(900)] class R { [Wire(1)] public int a; [Wire(2)] public List<string> b; }", null, null)]
    [InlineData("[WireRecord(900)] class R { [Wire(1)] public int a; [Wire(1)] public int b; }", "WIRE001", "b")]
    [InlineData("[WireRecord(900)] class R { [Wire(0)] public int a; }", "WIRE001", "a")]
    [InlineData("[WireRecord(900)] class R { [Wire(1)] public decimal a; }", "WIRE002", "a")]
    [InlineData("class Other { } [WireRecord(900)] class R { [Wire(1)] public List<Other> a; }", "WIRE002", "a")]
    [InlineData("[WireRecord(900)] class R { [Wire(1)] public DayOfWeek a; }", "WIRE002", "a")]
    [InlineData("[WireRecord(900)] class R { [Wire(1)] private int a; }", "WIRE003", "a")]
    [InlineData("[WireRecord(900)] class R { [Wire(1)] public int a { get; } }", "WIRE003", "a")]
    [InlineData("[WireRecord(900)] class R { [Wire(1)] public int a; } [WireRecord(901)] class D : R { }", "WIRE004", "D")]
    [InlineData("[Message(1, 900)] class M : IPacket { }", "WIRE005", "M")]
    [InlineData("[Message(1, 900)] partial class M { }", "WIRE006", "M")]
    [InlineData("[WireRecord(900)] class R { } [WireRecord(900)] class S { }", "WIRE007", "S")]
    [InlineData("[Message(1, 900)] partial class M : IPacket { } [Message(1, 901)] partial class N : IPacket { }", "WIRE007", "N")]
    [InlineData("[WireRecord(900)] class R { public R(int a) { } }", "WIRE008", "R")]
    [InlineData("[WireRecord(900)] class R { [Wire(1)] public Dictionary<long, long> a; }", "WIRE009", "a")]
    public void Mistakes_are_reported_where_they_are(string source, string? id, string? place)
    {
        // The prefix shifts all positions, so the reported spans fit the text of this tree and not
        // the source parameter.
        var tree = CSharpSyntaxTree.ParseText("using System; using System.Collections.Generic; using VYRShareLib; namespace Sample; " + source, cancellationToken: Stop);
        // The runtime's list of assembly paths includes the dependencies of the test program
        // besides the framework, so snippets can use both.
        var references = ((string)AppContext.GetData("TRUSTED_PLATFORM_ASSEMBLIES")!).Split(Path.PathSeparator)
            .Select(path => MetadataReference.CreateFromFile(path));
        // The default output kind is a program, which would need an entry point.
        var compilation = CSharpCompilation.Create("Sample", [tree], references, new(OutputKind.DynamicallyLinkedLibrary));
        // The run result holds the generator's own diagnostics, so compiler errors in a snippet do
        // not count.
        var result = CSharpGeneratorDriver.Create(new WireGenerator()).RunGenerators(compilation, Stop).GetRunResult();

        var found = result.Diagnostics.Select(d => (d.Id, tree.GetText(Stop).ToString(d.Location.SourceSpan)));
        // Whole sequences are compared, so an additional or repeated diagnostic fails the row too.
        Assert.Equal(id == null ? [] : [(id, place!)], found);
    }
}
