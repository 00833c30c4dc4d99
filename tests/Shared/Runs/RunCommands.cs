using System.Numerics;
using Engine;

namespace TestSupport;

/// <summary>
/// The commands of scripted runs. Each begins its step and returns a condition, which is checked after every frame until it holds.
/// Other projects add commands of their own.
/// </summary>
public static class RunCommands
{
    const int ScriptTouch = 100, HoldFrames = 45, RestlessFrames = 60;

    static readonly Dictionary<string, Func<RunStep, Func<bool>>> Known = [];

    /// <summary>Folder in which the command "shot" saves screenshots.</summary>
    public static string PictureFolder { get; set; } = "shots";

    /// <summary>Sends the clicks and keys of scripts to the game from outside. If null, they are fed straight to the engine.</summary>
    public static IInputDriver? Hands { get; set; }

    static RunCommands()
    {
        Add("frames", static step => Count((int)step.Number(0, "the number of frames")));
        Add("seconds", static step =>
        {
            var end = Clock.ExactTime + step.Number(0, "the number of seconds");
            return () => Clock.ExactTime >= end;
        });
        Add("load scene", static step =>
        {
            Scenes.LoadAsync(step.Word(0, "the scene's name"), false);
            return () => true;
        });
        Add("wait scene", static step =>
        {
            var name = step.Word(0, "the scene's name");
            return () => Scenes.ByName(name) is { IsLoaded: true };
        });
        Add("wait no scene", static step =>
        {
            var name = step.Word(0, "the scene's name");
            return () => Scenes.ByName(name) is null;
        });
        AddSeen("object", ScreenQuery.Objects);
        AddSeen("text", ScreenQuery.Labels);
        GuiSteps.Add();
        Add("press", static step =>
        {
            var name = step.Word(0, "the key");
            // The key 1 is named D1. TryParse would read "1" as the enum value 1, which is another key.
            if (char.IsAsciiDigit(name[0]))
                name = "D" + name;
            if (!Enum.TryParse<Key>(name, true, out var key))
                throw step.Wrong("there is no such key");
            return Press(key, step.Words.Count > 1 ? (int)(step.Number(1, "the seconds") * 60) : 1);
        });
        Add("type", static step =>
        {
            var text = step.Word(0, "the text");
            if (Localization.Has(text))
                text = Localization.Get(text)!;
            if (Hands is null)
                Input.FeedText(text);
            else
                Hands.Type(text);
            return Count(1);
        });
        Add("wheel", static step =>
        {
            Input.FeedWheel(step.Number(0, "the notches"));
            return Count(1);
        });
        Add("click", static step => Click(Place(step, 0)));
        Add("click over", static step => ScreenQuery.Objects(step.Word(0, "the object's name")) is [var covered] && covered.GetInChildren<Widget>() is { } widget
            ? Click(CenterOf(widget)) : throw step.Wrong("it must fit exactly one widget"));
        Add("drag", static step => Drag(Place(step, 0), Place(step, 2), step.Words.Count > 4 ? (int)(step.Number(4, "the seconds") * 60) : 20));
        Add("size", static step =>
        {
            Screen.SetSize((int)step.Number(0, "the width"), (int)step.Number(1, "the height"));
            return Count(3);
        });
        Add("shot", static step =>
        {
            var path = Path.Combine(PictureFolder, step.Word(0, "the picture's name") + ".png");
            FrameLoop.FrameOutput.IsScreenshotWanted = true;
            return () =>
            {
                FrameLoop.FrameOutput.IsScreenshotWanted = false;
                if (FrameLoop.FrameOutput.SavePicture(path))
                    Log.Info($"Picture {path}");
                return true;
            };
        });
    }

    public static void Add(string command, Func<RunStep, Func<bool>> begin) => Known[command] = begin;

    /// <summary>Presses and releases at a place, in pixels from the lower left corner.</summary>
    public static Func<bool> Click(Vector2 place) => Drag(place, place, 2);

    public static Func<bool> Drag(Vector2 from, Vector2 to, int frames)
    {
        if (Hands is not null && from == to && frames < HoldFrames)
        {
            Hands.Click(from);
            return Count(frames + 3);
        }
        var at = 0;
        Input.FeedTouch(ScriptTouch, from, true);
        return () =>
        {
            at++;
            if (at <= frames)
                Input.FeedTouch(ScriptTouch, Vector2.Lerp(from, to, (float)at / frames), true);
            else if (at == frames + 1)
                Input.FeedTouch(ScriptTouch, to, false);
            return at > frames + 2;
        };
    }

    public static Vector2 CenterOf(Widget widget) => UIEvents.CenterOf(widget);

    internal static Func<RunStep, Func<bool>>? Find(string command) => Known.GetValueOrDefault(command);

    /// <summary>Adds the commands that wait for, expect, click and hold objects found by name or by text.</summary>
    static void AddSeen(string kind, Func<string, List<SceneObject>> find)
    {
        List<SceneObject> Found(RunStep step) => find(step.Word(0, $"the {kind}"));
        Add($"wait {kind}", step => () => Found(step).Count > 0);
        Add($"wait no {kind}", step => () => Found(step).Count == 0);
        Add($"expect {kind}", step => () => Found(step).Count > 0 ? true : throw step.Wrong($"it is not there, but: {string.Join(" | ", ScreenQuery.Texts())}"));
        Add($"expect no {kind}", step => () => Found(step).Count == 0 ? true : throw step.Wrong("it is there"));
        Add($"click {kind}", step => Touch(step, () => Found(step), 2));
        Add($"hold {kind}", step => Touch(step, () => Found(step), HoldFrames));
    }

    /// <summary>
    /// Waits until the target can be pressed and stops moving, then presses it. A number after the name selects one of
    /// several, counted from 1 in reading order.
    /// </summary>
    static Func<bool> Touch(RunStep step, Func<List<SceneObject>> find, int frames)
    {
        var number = step.Words.Count > 1 ? (int)step.Number(1, "which of them") : 0;
        var last = new Vector2(-1);
        var tries = 0;
        Func<bool>? touch = null;
        return () =>
        {
            if (touch is not null)
                return touch();
            var places = find().Where(ScreenQuery.CanBePressed).Select(static target => CenterOf(target.GetInChildren<Widget>()!))
                .Distinct().OrderByDescending(static place => MathF.Round(place.Y)).ThenBy(static place => place.X).ToList();
            if (number == 0 && places.Count > 1)
                throw step.Wrong($"it fits {places.Count} things that can be pressed");
            if (places.Count < Math.Max(1, number))
                return false;
            var place = places[Math.Max(1, number) - 1];
            tries++;
            if (Vector2.Distance(place, last) < 0.1f || tries > RestlessFrames)
                touch = Drag(place, place, frames);
            last = place;
            return false;
        };
    }

    static Func<bool> Count(int frames) => () =>
    {
        frames--;
        return frames <= 0;
    };

    static Func<bool> Press(Key key, int frames)
    {
        if (Hands is not null && frames == 1)
        {
            Hands.Tap(key);
            return Count(3);
        }
        Action<Key, bool> hold = Hands is null ? Input.FeedKey : Hands.Hold;
        hold(key, true);
        return () =>
        {
            frames--;
            if (frames == 0)
                hold(key, false);
            return frames < -1;
        };
    }

    /// <summary>Converts a script's coordinates, which start at the upper left corner as in pictures.</summary>
    static Vector2 Place(RunStep step, int index) => new(step.Number(index, "x"), Screen.Height - step.Number(index + 1, "y"));
}
