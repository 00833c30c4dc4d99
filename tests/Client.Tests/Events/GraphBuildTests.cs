/*
 * Checks graph files without running a game. The first test writes a small content folder with one
 * mistake and compares the message that ScenarioSources reports; the second reads the real content
 * and looks for graphs and boards that the server's tables name but that do not exist. The
 * temporary folder belongs to one test case, since xUnit creates the class anew for each, and
 * Dispose deletes it.
 */
using GraphBuilder;

namespace ClientTests;

public sealed class GraphBuildTests : IDisposable
{
    readonly string _content = Directory.CreateTempSubdirectory("graphs-").FullName;

    public void Dispose() => Directory.Delete(_content, recursive: true);

    [Theory]
    [InlineData("<Dance/>", "there is no task Dance")]
    [InlineData("<CameraFadeIn speed='2'/>", "CameraFadeIn has no member speed")]
    [InlineData("<HUDUI delayTime='soon'/>", "delayTime=\"soon\" is not a number")]
    [InlineData("<SetCharacter value='$Nobody'/>", "there is no variable Nobody of the type SceneObject")]
    [InlineData("<CheckVYRAreaCircle checkCircle='$Town/Inn'/>", "there is no variable Town/Inn of the type SyncCircle")]
    [InlineData("<CheckVYRAreaRect checkRect='$Town/Well'/>", "there is no variable Town/Well of the type SyncRect")]
    [InlineData("<PlayCutSceneAssetBundle><replacementActors><actor newActor='$Hero'/></replacementActors></PlayCutSceneAssetBundle>",
        "there is no variable Hero of the type SceneObject")]
    [InlineData("<variables><circle name='Pond' radius='3'/></variables>", "circle has no member radius")]
    [InlineData("<Wait id='1'/><Wait id='1'/>", "the id 1 stands twice")]
    [InlineData("<SendGraphEvent typeValue='Elsewhere'/>", "there is no graph Elsewhere")]
    [InlineData("<sequence id='1'><SendActorEvent/><SendZoneToEvent/></sequence>", "SendZoneToEvent acts on the server and needs an id of its own")]
    [InlineData("<TeleportToVYRAreaPoint id='1'><checkPoint center='1 0 1'/></TeleportToVYRAreaPoint>", "the server knows only the places of a zone's blackboard")]
    public void Mistakes_in_graphs_are_reported_with_file_and_line(string nodes, string problem)
    {
        var boards = Directory.CreateDirectory(Path.Combine(_content, "Data/Event/ZoneBlackboard")).FullName;
        // Well is declared as a circle, so the row that uses it as a rectangle fails because of
        // its type and not because of its name.
        File.WriteAllText(Path.Combine(boards, "@TownBlackboard.xml"), "<comp board='Town'><variables><circle name='Well' length='2'/></variables></comp>");
        File.WriteAllText(Path.Combine(_content, "Data/Event/Scene.graph"), $"<graph>\n<CheckVYRAreaCircle checkCircle='$Town/Well'/>\n{nodes}\n</graph>");
        Assert.Equal([$"content/Data/Event/Scene.graph(3): {problem}"], new ScenarioSources(_content).Mistakes);
    }

    [Fact]
    public void Every_graph_and_scene_that_the_tables_name_has_its_file()
    {
        var world = new ScenarioSources(LooseContent.Find()!);
        var tables = LocalServer.ServerTables.All;
        // Characters without an interaction, or with an empty behaviour path, carry no graph and
        // are left out.
        var carried = tables.loaderCharBaseStat._charStatDatatDict!.Values.Select(row => row.Interaction?.behaviour).Where(path => !string.IsNullOrEmpty(path));
        Assert.Empty(carried.Except(world.Graphs.Select(graph => graph.Name)));
        Assert.Empty(tables.loaderZoneSetting.GetZoneSettingData().Values.Select(zone => zone.sceneName).Except(world.Boards.Keys));
    }
}
