/*
 * Finds by reflection the types in the GameServer assembly that have a static Register member, and
 * requires for each one a matching Register call in the source text under LocalServer.
 */
using System.Reflection;
using System.Text.RegularExpressions;
using Engine;
using LocalServer;

namespace ClientTests;

/// <summary>A feature that nobody registers compiles, and if it only listens, no request ever misses it.</summary>
public sealed class WiringTest
{
    [Fact]
    public void Every_feature_of_the_servers_is_registered()
    {
        var folder = Path.Combine(LooseContent.Find()!, "..", "src", "LocalServer");
        // Cutting each line at the first // keeps a commented-out call from counting. The type
        // name and the call must share a line to match.
        var calls = Directory.GetFiles(folder, "*.cs", SearchOption.AllDirectories).SelectMany(File.ReadLines)
            .Select(line => line.Split("//")[0]).Where(line => line.Contains(".Register(")).ToList();
        var features = typeof(GameServer).Assembly.GetTypes()
            .Where(type => type.GetMember("Register", BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic).Length > 0).ToList();
        Assert.NotEmpty(features);
        Assert.All(features, feature => Assert.True(calls.Exists(line => Regex.IsMatch(line, $@"\b{feature.Name}\.Register\(")), $"Nobody calls {feature.Name}.Register"));
    }
}
