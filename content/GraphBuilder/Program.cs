using Engine;

namespace GraphBuilder;

static class Program
{
    /// <summary>Checks the graphs and blackboards of the content folder, and writes the files that the servers need of them to the output folder.</summary>
    static int Main(string[] args)
    {
        if (args is not [var content, var output])
        {
            Console.Error.WriteLine("Usage: GraphBuilder CONTENT-FOLDER OUTPUT-FOLDER");
            return 2;
        }
        // Waits for another build of the same tree, for example by an IDE.
        using var turn = FileLock.Await(Path.Combine(AppContext.BaseDirectory, "running.lock"));
        var scenarios = new ScenarioSources(content);
        foreach (var mistake in scenarios.Mistakes)
            Console.Error.WriteLine(mistake);
        if (scenarios.Mistakes.Count > 0)
            return 1;
        EventDataWriter.Write(scenarios, output);
        return 0;
    }
}
