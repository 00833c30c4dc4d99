/*
 * Adds four tools to a given list and connects the log viewer to the game. The start step keeps
 * the viewer's object across scene changes, resets the debug state, sets the action that sends
 * logs to Slack and registers the commands.
 */
using Dowlit;
using VYRClient.EffectSystem;

namespace VYRClient;

public static partial class DevTools
{
    static partial void AddKitTools(List<Tool> tools) => tools.AddRange(
        new Tool("model", "one model's attacks, skills and reactions", ModelViewerScene.Build),
        new Tool("quadtree", "boxes in a quadtree", QuadTreePanel.Build),
        new Tool("sample", "tries the log viewer, its watches, commands and inspector", ExampleScenes.Logs),
        new Tool("shooter", "a small game to be watched and commanded", ExampleScenes.Game) { SceneName = ExampleScenes.GameName });

    static partial void StartKit()
    {
        // A restart of the game ends the toolkit too, with the commands that hold on to the old session.
        DontDestroyOnLoadManager.DontDestroyOnLoad(DowlitMain.instance.viewer.Object);
        Debug.Reset();
        DowlitMain.instance.SendLogToSlackAction = SlackHelper.SendAllLogToSlack;
        var commands = new DevCommands();
        // The commands share one DevCommands object. With a chosen tool the list is empty, so none
        // are registered.
        foreach (var name in Chosen is null ? DevCommands.Names : [])
            Debug.AddCommand(name, commands);
    }
}
