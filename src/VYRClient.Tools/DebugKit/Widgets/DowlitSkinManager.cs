using Engine;

namespace Dowlit;

/// <summary>The toolkit's styles, icons and colours. Gui.BackgroundColor tints the skin's white backgrounds.</summary>
public static class DowlitSkinManager
{
    public const float targetDPI = 180;

    const string SkinPath = "Dowlit/LogViewerSkin";

    public static readonly Color EngineProColor = Gray(56 / 255f), darkWhiteColor = Gray(0.5f), deepDarkWhiteColor = Gray(0.37f), lightstGrayColor = Gray(0.3f),
        brightGrayColor = Gray(0.22f), lightGrayColor = Gray(0.18f), grayColor = Gray(0.14f), darkGrayColor = Gray(0.09f), deepGrayColor = Gray(0.06f),
        DataBoxColor = Gray(0.1f), ButtonColor = Gray(0.7f);

    public static readonly Color SelectedGreenColor = new(0.3f, 0.7f, 0.3f), SelectedGreenBoxColor = new(0.1f, 0.3f, 0.1f), SelectedInstanceWindowColor = new(0, 0.4f, 0.6f),
        AlretButtonColor = new(0.8f, 0.4f, 0.4f), emphasisColor = new(0.9f, 0.6f, 0.3f), infoColor = Color.White, warnColor = new(1, 1, 0.3f),
        errorColor = new(1, 0.3f, 0.3f), SkyColor = new(0, 0.6f, 0.9f);

    public static float ModifyedSceneWidth, ModifyedSceneHeight;

    public static Texture? dot, publicFieldIcon, privateFieldIcon, propertyIcon, penIcon, watchIcon, downArrow, leftArrow, windowOnTex, windowOffTex,
        sceneObjectOnTex, sceneObjectOffTex, extendArrowOpen, extendArrowClose;

    public static GuiStyle? Box, Button, NoneBox, ZeroMarginBox, LogLevelStyle, LogLabelStyle, LogLabelGrayStyle, StackFrameBoxStyle, MethodTagStyle,
        LogDataBoxStyle, RoundBoxLeftStyle, RoundBoxMiddleStyle, RoundBoxRightStyle, OutlineToggle, WhiteBoldLabel, ModalBox;

    public static GuiStyle? NoneBoxLabel, ZeroMarginBoxLabel, RightAlignLabelStyle, RightAlignBoxStyle, MiddleCenterAlignBoxStyle, RightAlignButtonStyle,
        ZeroMarginButton, NameLabel, ObsoleteNameLabel;

    static GuiSkin? _logViewerSkin;

    public static GuiSkin? logViewerSkin => _logViewerSkin ??= Load();

    internal static Rect FullWindow => new(5, 5, ModifyedSceneWidth - 10, ModifyedSceneHeight - 10);

    [PublicAPI] public static void Reload() => _logViewerSkin = Load();

    public static float GetButtonHeight(bool isEditorMode) => isEditorMode ? 18 : 24;

    public static void SetDPI()
    {
        Gui.Scale = Screen.Density / targetDPI;
        ModifyedSceneWidth = MathF.Floor(Screen.Width / Gui.Scale);
        ModifyedSceneHeight = MathF.Floor(Screen.Height / Gui.Scale);
    }

    /// <summary>Sets scale, skin and background colour. Every window of the toolkit calls this method before drawing.</summary>
    internal static void BeginPass(Color background)
    {
        SetDPI();
        Gui.Skin = logViewerSkin ?? GuiSkin.Default;
        Gui.BackgroundColor = background;
    }

    internal static GuiStyle Style(string name) => logViewerSkin?[name] ?? GuiSkin.Default["Box"];

    internal static void Badge(string text, Color color, GuiSpan width = default, float height = 16)
    {
        var background = Gui.BackgroundColor;
        Gui.BackgroundColor = color;
        GuiLayout.Box(text, LogLevelStyle, width, height);
        Gui.BackgroundColor = background;
    }

    internal static bool GrayButton(GuiContent content, GuiSpan width = default, GuiSpan height = default, GuiStyle? style = null)
    {
        var background = Gui.BackgroundColor;
        Gui.BackgroundColor = lightstGrayColor;
        var isPressed = GuiLayout.Button(content, style, width, height);
        Gui.BackgroundColor = background;
        return isPressed;
    }

    /// <summary>Draws a window's title, and the close button, which destroys the window's object.</summary>
    internal static void TitleRow(string title, SceneObject window, float height = 22)
    {
        using var row = GuiLayout.Row();
        GuiLayout.Box(title, width: GuiSpan.Fill, height: height);
        if (GrayButton("X", 30, 28))
            EngineObject.Destroy(window);
    }

    internal static Texture? LoadIcon(string path)
    {
        var icon = Assets.Load<Texture>(path);
        if (icon == null)
            Log.ErrorOnce($"There is no texture {path}");
        return icon;
    }

    static GuiSkin? Load()
    {
        if (Assets.Load<TextAsset>(SkinPath) is not { } text)
        {
            Log.ErrorOnce($"There is no skin {SkinPath}");
            return null;
        }
        LoadIcons();
        var skin = GuiSkin.Parse(text.Text);
        SetStyles(skin);
        return skin;
    }

    static void LoadIcons()
    {
        dot = Icon("dot");
        publicFieldIcon = Icon("PublicField");
        privateFieldIcon = Icon("PrivateField");
        propertyIcon = Icon("Property");
        penIcon = Icon("pen");
        watchIcon = Icon("watch");
        downArrow = Icon("downArrow");
        leftArrow = Icon("leftArrow");
        windowOnTex = Icon("eye_on");
        windowOffTex = Icon("eye_off");
        sceneObjectOnTex = Icon("magnifire_on");
        sceneObjectOffTex = Icon("magnifire_off");
        extendArrowOpen = Icon("extend_arrow_open");
        extendArrowClose = Icon("extend_arrow_close");
    }

    static void SetStyles(GuiSkin skin)
    {
        Box = skin["Box"];
        Button = skin["Button"];
        NoneBox = skin["NoneBox"];
        ZeroMarginBox = skin["ZeroMarginBox"];
        ModalBox = skin["ModalBox"];
        LogLevelStyle = skin["LogLevel"];
        LogLabelStyle = skin["LogLabel"];
        LogLabelGrayStyle = skin["LogLabelGray"];
        WhiteBoldLabel = skin["WhiteBoldLabel"];
        StackFrameBoxStyle = skin["StackFrameBox"];
        MethodTagStyle = skin["MethodTag"];
        LogDataBoxStyle = skin["LogDataBox"];
        OutlineToggle = skin["OutlineToggle"];
        RoundBoxLeftStyle = skin["RoundBoxLeft"];
        RoundBoxMiddleStyle = skin["RoundBoxMiddle"];
        RoundBoxRightStyle = skin["RoundBoxRight"];
        NoneBoxLabel = skin["NoneBoxLabel"];
        ZeroMarginBoxLabel = skin["ZeroMarginBoxLabel"];
        ObsoleteNameLabel = skin["ObsoleteNameLabel"];
        RightAlignLabelStyle = skin["RightAlignLabel"];
        RightAlignBoxStyle = skin["RightAlignBox"];
        RightAlignButtonStyle = skin["RightAlignButton"];
        MiddleCenterAlignBoxStyle = skin["MiddleCenterAlignBox"];
        ZeroMarginButton = skin["ZeroMarginButton"];
        NameLabel = skin["NameLabel"];
    }

    static Texture? Icon(string name) => LoadIcon("Dowlit/" + name);
    static Color Gray(float level) => new(level, level, level);
}
