/*
 * Keeps the character copies in a queue, oldest first, and draws buttons that add, remove and
 * switch models. Init must run after listModelTemplate is filled, since it selects the first
 * entry; it also turns the buttons on and lays them out. The next position depends on charCount,
 * which grows with each copy and is not lowered by deletions, so new copies do not reuse places
 * until Set Pos resets it.
 */
using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>Fills the view with animated copies of character models.</summary>
public class TestCharManager : SingletonComponent<TestCharManager>, IGuiPass
{
    const int InRow = 10;
    const float Distance = 10, Spacing = 2;

    static readonly Rect rectTemplateName = new(300, 10, 900, 100), rectTemplateNum = new(300, 100, 500, 100);

    readonly Queue<SceneObject> que = [];
    readonly GuiStyle styleLabel = new() { FontSize = 50, TextColor = ToolColors.Magenta };
    Template? curTemplate;
    Camera? mainCam;
    Rect _firstButton;
    /// <summary>
    /// index is the place of curTemplate in listModelTemplate; ToggleModel changes both together.
    /// </summary>
    int charCount, index;

    public List<Template> listModelTemplate = [];
    public Template? refProbe;

    public bool DrawGUI { get; set; }
    public int num => que.Count;
    public string sNum => $"{num}";

    public void Init()
    {
        DrawGUI = true;
        curTemplate = listModelTemplate.FirstOrDefault();
        if (refProbe != null)
            refProbe.Instantiate().Transform.Position = Vector3.Zero;
        SetGuiPos();
    }

    /// <summary>
    /// DrawGui reads only the stored rectangle, so this has to be called again after the screen
    /// size changes.
    /// </summary>
    public void SetGuiPos() => _firstButton = new Rect(Screen.Width / 10, Screen.Height - Screen.Height / 7, Screen.Width / 10, Screen.Height / 7);

    /// <summary>Returns the next character's position. The characters stand in rows of ten in front of the camera.</summary>
    public Vector3 GetSpawnPos()
    {
        // The camera is looked up once and kept; the zone camera serves when there is no main one.
        if (mainCam == null)
            mainCam = Camera.Main is { } main ? main : Scenes.Find<ZoneCameraMain>()!.mainCam;
        var eye = mainCam!.Transform;
        // Columns 0 to 5 go to the right and 6 to 9 to the left. A charCount of 17 gives row 1 and
        // column 7, so 12 units ahead and 4 to the left.
        var (row, column) = Math.DivRem(charCount, InRow);
        var columnsToTheRight = column <= 5 ? column : 5 - column;
        var spawnPos = eye.Position + eye.Forward * (Distance + Spacing * row) + eye.Right * (Spacing * columnsToTheRight);
        // Drops the position onto whatever lies below, starting 100 units above it; without a hit
        // the computed height stays.
        return PhysicsQueries.Ray(spawnPos + Vector3.UnitY * 100, -Vector3.UnitY, 1000, mask: -1, out var hit) ? hit.Point : spawnPos;
    }

    public void CreateCharacter()
    {
        if (curTemplate == null)
            return;
        // Computed before the copy exists, so the downward ray cannot hit the copy itself.
        var position = GetSpawnPos();
        var copy = curTemplate.Instantiate();
        copy.Transform.Position = position;
        copy.AddComponent<TestCharModel>();
        que.Enqueue(copy);
        charCount++;
    }

    /// <summary>Destroys the oldest character.</summary>
    public void DeActiveCharacter()
    {
        if (!que.TryDequeue(out var oldest))
            return;
        // Hides the character at once, whenever its destruction takes effect.
        oldest.SetActive(false);
        Destroy(oldest);
    }

    public void Clear()
    {
        while (num > 0)
            DeActiveCharacter();
    }

    /// <summary>Selects the next model. After the last model, selects the first again.</summary>
    public void ToggleModel()
    {
        // With four models, index 3 is followed by 0. An empty list leaves curTemplate null, and
        // CreateCharacter then does nothing.
        index = index + 1 < listModelTemplate.Count ? index + 1 : 0;
        curTemplate = listModelTemplate.ElementAtOrDefault(index);
    }

    /// <summary>Creates a character of each model.</summary>
    [PublicAPI]
    public void CreateAll()
    {
        // Toggles as often as there are models, so the selection ends on the model it started
        // from.
        foreach (var _ in listModelTemplate)
        {
            CreateCharacter();
            ToggleModel(); // selects the next model
        }
    }

    void IGuiPass.DrawGui()
    {
        if (!DrawGUI)
            return;
        Gui.Label(rectTemplateName, curTemplate != null ? Path.GetFileName(curTemplate.Name) : "", styleLabel);
        Gui.Label(rectTemplateNum, sNum, styleLabel);
        if (Button(0, "Clear"))
            Clear();
        if (Button(1, "Destroy"))
            DeActiveCharacter();
        // Places the next character at the first position again.
        if (Button(2, "Set Pos"))
            charCount = 0;
        if (Button(3, "toggleModel"))
            ToggleModel();
        if (Button(4, "create"))
            CreateCharacter();
        if (Button(5, "create10"))
        {
            for (var i = 0; i < InRow; i++)
                CreateCharacter();
        }

        // Places the buttons side by side, one width apart: column 5 starts at six tenths of the
        // screen.
        bool Button(int column, string text) => Gui.Button(_firstButton with { X = _firstButton.X + column * _firstButton.Width }, text);
    }

    protected override void Dispose(bool disposing) { }
}
