using System.Numerics;

namespace Engine;

/// <summary>
/// What the lines of a scripted run can say. A command reads its words at once and returns a question that is asked
/// after every frame until it is answered with yes. Others add their own, such as "wait ui".
/// </summary>
public static class RunCommands
{
    const int ScriptTouch = 100;

    static readonly Dictionary<string, Func<RunStep, Func<bool>>> Known = [];

    /// <summary>Where "shot" puts pictures.</summary>
    public static string PictureFolder { get; set; } = "shots";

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
        Add("wait object", static step =>
        {
            var name = step.Word(0, "the object's name");
            return () => Scenes.FindObject(name) != null;
        });
        Add("expect object", static step =>
        {
            var name = step.Word(0, "the object's name");
            return () => Scenes.FindObject(name) != null ? true : throw step.Wrong("there is no such active object");
        });
        Add("expect no object", static step =>
        {
            var name = step.Word(0, "the object's name");
            return () => Scenes.FindObject(name) == null ? true : throw step.Wrong("the object is there");
        });
        Add("press", static step =>
        {
            if (!Enum.TryParse<Key>(step.Word(0, "the key"), true, out var key)) throw step.Wrong("there is no such key");
            return Press(key, step.Words.Count > 1 ? (int)(step.Number(1, "the seconds") * 60) : 1);
        });
        Add("type", static step =>
        {
            Input.FeedText(step.Word(0, "the text"));
            return Count(1);
        });
        Add("wheel", static step =>
        {
            Input.FeedWheel(step.Number(0, "the notches"));
            return Count(1);
        });
        Add("click", static step => Click(Place(step, 0)));
        Add("click object", static step =>
        {
            var found = Scenes.FindObject(step.Word(0, "the object's name"));
            var widget = found == null ? null : found.GetInChildren<Widget>();
            if (widget == null || UICamera.Current == null) throw step.Wrong("there is no such active widget");
            return Click(CenterOf(widget));
        });
        Add("drag", static step => Drag(Place(step, 0), Place(step, 2), step.Words.Count > 4 ? (int)(step.Number(4, "the seconds") * 60) : 20));
        Add("size", static step =>
        {
            Screen.SetSize((int)step.Number(0, "the width"), (int)step.Number(1, "the height"), false);
            return Count(3);
        });
        Add("shot", static step =>
        {
            var path = Path.Combine(PictureFolder, step.Word(0, "the picture's name") + ".png");
            FrameLoop.Output.IsPictureWanted = true;
            return () =>
            {
                FrameLoop.Output.IsPictureWanted = false;
                if (FrameLoop.Output.SavePicture(path)) Log.Info($"Picture {path}");
                return true;
            };
        });
    }

    public static void Add(string command, Func<RunStep, Func<bool>> begin) => Known[command] = begin;

    /// <summary>Touches a place, in pixels from the lower left corner, and lets go.</summary>
    public static Func<bool> Click(Vector2 place) => Drag(place, place, 2);

    public static Func<bool> Drag(Vector2 from, Vector2 to, int frames)
    {
        var at = 0;
        Input.FeedTouch(ScriptTouch, from, true);
        return () =>
        {
            at++;
            if (at <= frames) Input.FeedTouch(ScriptTouch, Vector2.Lerp(from, to, (float)at / frames), true);
            else if (at == frames + 1) Input.FeedTouch(ScriptTouch, to, false);
            return at > frames + 2;
        };
    }

    /// <summary>The middle of a widget on the screen, in pixels from the lower left corner.</summary>
    public static Vector2 CenterOf(Widget widget)
    {
        var corners = widget.WorldCorners;
        return UICamera.Current == null ? default : UICamera.Current.WorldToScreenPoint((corners.LowerLeft + corners.UpperRight) / 2);
    }

    internal static Func<RunStep, Func<bool>>? Find(string command) => Known.GetValueOrDefault(command);

    static Func<bool> Count(int frames) => () => --frames <= 0;

    static Func<bool> Press(Key key, int frames)
    {
        Input.FeedKey(key, true);
        return () =>
        {
            if (--frames == 0) Input.FeedKey(key, false);
            return frames < -1;
        };
    }

    /// <summary>Scripts give places from the upper left corner, as pictures show them.</summary>
    static Vector2 Place(RunStep step, int index) => new(step.Number(index, "x"), Screen.Height - step.Number(index + 1, "y"));
}
