/*
 * Runs WireGenerator on small sources in memory and inspects its results. The first test compares
 * the generator's diagnostics with the expected identifiers and the source text they point at. The
 * second runs the generator twice, with an unrelated edit in between, and checks the recorded
 * reasons of the output steps. Both build their input with Parse and Sources.Compilation.
 */
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using VYRShareLib.Codecs.Wire;

namespace VYRShareLibTests.Protocol;

/// <summary>A wrong wire attribute is reported at the member or class that has it.</summary>
public class WireAttributeTests
{
    static CancellationToken Stop => TestContext.Current.CancellationToken;

    /// <summary>
    /// Each row holds a source, the expected diagnostic and the texts it must mark, in order.
    /// "WIRE007" with "R" and "S" expects two diagnostics, one at each class name; null without
    /// places expects none.
    /// </summary>
    [Theory]
    [InlineData("[WireRecord(900)] class R { [Wire(1)] public int a; [Wire(2)] public List<string> b; }", null)]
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
    [InlineData("[WireRecord(900)] class R { } [WireRecord(900)] class S { }", "WIRE007", "R", "S")]
    [InlineData("[Message(1)] partial class M : IPacket { } [Message(1)] partial class N : IPacket { }", "WIRE007", "M", "N")]
    [InlineData("[WireRecord] class R { } [WireRecord] class S { } [WireEnum] enum E { None }", null)]
    [InlineData("[WireRecord(900)] class R { public R(int a) { } }", "WIRE008", "R")]
    [InlineData("[WireRecord(900)] class R { [Wire(1)] public Dictionary<long, long> a; }", "WIRE009", "a")]
    public void Wrong_wire_attributes_are_reported_at_their_member_or_class(string source, string? id, params string[] places)
    {
        var tree = Parse(source);
        // The result holds only what the generator reports, not the compiler's own errors in the
        // sample.
        var result = CSharpGeneratorDriver.Create(new WireGenerator()).RunGenerators(Sources.Compilation(tree), Stop).GetRunResult();

        // Cuts the marked span out of the source, so the expectation is a name instead of a
        // position.
        var found = result.Diagnostics.Select(d => (d.Id, tree.GetText(Stop).ToString(d.Location.SourceSpan)));
        Assert.Equal(places.Select(place => (id!, place)), found);
    }

    /// <summary>Editors run the generator at every keystroke, so it may only regenerate what a change affects.</summary>
    [Fact]
    public void A_change_outside_of_wire_classes_regenerates_no_code()
    {
        const string Source = "[WireRecord(900)] class R { [Wire(1)] public int a; } [WireEnum(901)] enum E { None } [Message(1, 902)] partial class M : IPacket { [Wire(1)] public List<R> b; }";
        var tree = Parse(Source);
        var compilation = Sources.Compilation(tree);
        // Output steps are recorded only with this tracking option. RunGenerators returns a new
        // driver that holds the cached results, so the second run must start from that one.
        var driver = CSharpGeneratorDriver.Create([new WireGenerator().AsSourceGenerator()], driverOptions: new(default, trackIncrementalGeneratorSteps: true))
            .RunGenerators(compilation, Stop);
        // Proves that the first run generated code; otherwise the empty result below would mean
        // nothing.
        Assert.Equal(4, driver.GetRunResult().GeneratedTrees.Length);

        // The remark shifts every declaration, so a step whose output contains source positions
        // would count as modified.
        var moved = compilation.ReplaceSyntaxTree(tree, Parse("/* a remark */ " + Source)).AddSyntaxTrees(Parse("class Other { }"));
        var steps = driver.RunGenerators(moved, Stop).GetRunResult().Results[0].TrackedOutputSteps.Values.SelectMany(s => s);
        Assert.NotEmpty(steps);
        // Cached and unchanged outputs are allowed, since they cause no new code.
        var written = steps.SelectMany(s => s.Outputs).Where(o => o.Reason is IncrementalStepRunReason.New or IncrementalStepRunReason.Modified);
        Assert.Empty(written);
    }

    /// <summary>
    /// Adds the usings and the namespace that the samples rely on, so they can stay short.
    /// </summary>
    static SyntaxTree Parse(string source) =>
        CSharpSyntaxTree.ParseText("using System; using System.Collections.Generic; using VYRShareLib; namespace Sample; " + source, cancellationToken: Stop);
}
