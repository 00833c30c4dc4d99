/*
 * Runs behaviour graphs written as XML and compares the order of events with a string. Note is the
 * probe: it writes its start (+ or a number), stop (-) and pause (~) to the variable "log" on the
 * graph's blackboard. GraphTests reads the same variable through Notes, adds "won" or "lost" when
 * the graph finishes, and marks the end of each frame with a bar. Call Own before Play, since Play
 * and Notes use the owner it creates.
 */
using Engine;

namespace EngineTests;

/// <summary>Appends its start, stop and pause to the variable "log" of its graph.</summary>
public sealed class Note : ActionTask
{
    /// <summary>
    /// These fields are filled from the attributes of the same name in the graph texts, so renaming
    /// one breaks the texts.
    /// </summary>
    public string name = "";
    /// <summary>
    /// Number of updates that pass before the one that ends the action. With 0 it ends in the frame
    /// it starts.
    /// </summary>
    public int frames;
    public bool fails, restarts;
    public Parameter<int> number = new();

    /// <summary>
    /// Set again at each start, so a repeated node runs its full length each time.
    /// </summary>
    int _left;

    protected override void OnExecute()
    {
        _left = frames;
        Write(number.HasValue ? $"{number.Value}" : "+");
        if (!restarts)
            return;
        // Cleared before the restart, or the node would restart the graph again on its next run
        // and never reach the one after it.
        restarts = false;
        Agent.StopBehaviour();
        Agent.StartBehaviour();
    }

    protected override void OnUpdate()
    {
        // Tested before the count goes down: with frames 1, the first update finds 1 and the
        // second finds 0 and ends.
        var isLastFrame = _left == 0;
        _left--;
        if (isLastFrame)
            EndAction(!fails);
    }

    protected override void OnStop() => Write("-");
    protected override void OnPause() => Write("~");

    void Write(string what) => Graph.Blackboard.FindOrAdd<string>("log").Value += $"{name}{what} ";
}

public sealed class GraphTests : HeadlessGame
{
    GraphOwner _owner = null!;

    Variable<string> Notes => _owner.Graph!.Blackboard.FindOrAdd<string>("log");

    static Graph Read(string nodes) => new GraphAsset("test.graph", $"<graph>{nodes}</graph>").Instantiate("test");

    void Own(string nodes)
    {
        _owner = new SceneObject("owner").AddComponent<GraphOwner>();
        _owner.Graph = Read(nodes);
        _owner.Graph.Finished += success => Notes.Value += success ? "won " : "lost ";
    }

    /// <summary>
    /// Returns what was noted since the last call, including notes made before the first frame, and
    /// then empties the log.
    /// </summary>
    string Play(int frames)
    {
        for (var i = 0; i < frames; i++)
        {
            Frames(1);
            Notes.Value += "| ";
        }
        var notes = Notes.Value!.Trim();
        Notes.Value = "";
        return notes;
    }

    /// <summary>
    /// In the first case, a starts and ends in frame one and b starts in the same frame. With
    /// frames 1, b ends in frame two, where c runs and the graph is won, so frame three is empty. A
    /// node that is cut short, as in the race, also writes "-".
    /// </summary>
    [Theory]
    [InlineData("<Note name='a'/><Note name='b' frames='1'/><Note name='c'/>", "a+ a- b+ | b- c+ c- won | |")]
    [InlineData("<Note name='a' fails='1'/><Note name='b'/>", "a+ a- lost | | |")]
    [InlineData("<selector><Note name='a' fails='1'/><Note name='b'/><Note name='c'/></selector>", "a+ a- b+ b- won | | |")]
    [InlineData("<parallel><Note name='a'/><Note name='b' frames='2'/></parallel>", "a+ a- b+ | | b- won |")]
    [InlineData("<parallel><Note name='a' frames='9'/><Note name='b' frames='1' fails='1'/></parallel>", "a+ b+ | b- a- lost | |")]
    [InlineData("<race><Note name='a' frames='9'/><Note name='b' frames='1'/></race>", "a+ b+ | b- a- won | |")]
    [InlineData("<repeat><Note name='a'/></repeat>", "a+ a- | a+ a- | a+ a- |")]
    [InlineData("<invert><Note name='a'/></invert>", "a+ a- lost | | |")]
    [InlineData("<defer><Note name='z'/></defer><Note name='a' fails='1'/>", "a+ a- lost z+ z- | | |")]
    [InlineData("<Note name='a'/><Note name='b' restarts='1'/><Note name='c'/>", "a+ a- b+ b- won | a+ a- b+ b- c+ c- won | |")]
    [InlineData("<variables><int name='n' value='1'/></variables><parallel><waitUntil><CheckInt variable='$n' checkType='Greater' value='1'/><Note name='a' number='$n'/></waitUntil>"
        + "<SetInt variable='$n' value='7'/></parallel>", "| a7 a- won | |")]
    public void Graph_nodes_run_their_children_by_the_rule_of_their_type(string nodes, string expected)
    {
        Own(nodes);
        Assert.Equal(expected, Play(3));
    }

    [Fact]
    public void EndAction_during_a_pause_counts_once_and_the_graph_continues_afterwards()
    {
        Own("<Note name='a' frames='99'/><Note name='b' frames='99'/>");
        // Drops the notes of a's start, so the next result begins with the pause.
        Play(2);
        var first = _owner.Graph!.Nodes.OfType<Note>().First();
        var elapsed = first.ElapsedTime;
        _owner.PauseBehaviour();
        first.EndAction();
        // The second call must neither write another "a-" nor turn the success into a failure.
        // That b starts after the pause shows that the first call counted.
        first.EndAction(false);
        Assert.Equal("a~ a- | |", Play(2));
        Assert.Equal(elapsed, first.ElapsedTime);

        _owner.StartBehaviour();
        Assert.Equal("b+ |", Play(1));
        _owner.PauseBehaviour();
        EngineObject.DestroyNow(_owner.Object);
        // Read without Play, since no frame is run: destroying the owner stops the paused node and
        // finishes the graph as lost at once.
        Assert.Equal("b~ b- lost ", Notes.Value);
    }

    [Fact]
    public void Stopping_a_graph_before_its_first_frame_prevents_its_automatic_start()
    {
        Own("<Note name='a'/>");
        // Own never starts the graph, as the owner does so by itself in the first frame. Stopping
        // it earlier must cancel that, while a later StartBehaviour still works.
        _owner.StopBehaviour();
        Assert.Equal("| |", Play(2));
        _owner.StartBehaviour();
        Assert.Equal("a+ a- won | |", Play(2));
    }

    [Fact]
    public void A_global_variable_is_looked_up_at_each_use()
    {
        static SceneObject Board(int value) =>
            new Template("board", $"<obj name='Zone'><comp class='GlobalBlackboard'><variables><int name='n' value='{value}'/></variables></comp></obj>").Instantiate();

        Own("<repeat><Note name='a' number='$Zone/n'/></repeat>");
        // No object provides Zone yet, so the parameter has no value and Note writes "+".
        Assert.Equal("a+ a- |", Play(1));
        var first = Board(1);
        var second = Board(2);
        Assert.Equal("a1 a- |", Play(1));
        // The first blackboard keeps the name. The object of the second is destroyed, and the note
        // above still shows the value 1.
        Assert.True(second == null);
        // Frees the name for the third blackboard, which the running graph finds without being
        // restarted.
        EngineObject.DestroyNow(first);
        Board(3);
        Assert.Equal("a3 a- |", Play(1));
    }
}
