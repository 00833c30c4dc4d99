using System.Globalization;
using System.Text.RegularExpressions;

namespace ClientTests;

public sealed partial class ShaderTests
{
    /// <summary>GLSL does not define <c>smoothstep</c> with the higher edge first: most drivers support it, some draw nothing.</summary>
    [Fact]
    public void Every_smoothstep_in_the_shaders_has_its_lower_edge_first()
    {
        var steps = Directory.GetFiles(Path.Combine(Builder.Repository.FindRoot(), "src/Engine.Desktop/Shaders")).SelectMany(static file => Step().Matches(File.ReadAllText(file))).ToList();
        Assert.NotEmpty(steps);
        Assert.All(steps, static step => Assert.True(Edge(step, 1) < Edge(step, 2), step.Value));

        static float Edge(Match step, int number) => float.Parse(step.Groups[number].ValueSpan, CultureInfo.InvariantCulture);
    }

    [GeneratedRegex(@"smoothstep\((-?[\d.]+), (-?[\d.]+),")]
    private static partial Regex Step();
}
