/*
 * Draws the viewer's interface and acts on clicks as the controls report them. DrawGui calls the
 * panels in turn; the layout is computed anew in each call, while open lists, filters and speeds
 * live in fields between frames. The two columns on the right share Search for filtering ids and
 * Pick for showing and choosing entries, and hand the chosen entry to Equip or PlayListedEffect.
 * While assets download, only the progress box is drawn.
 */
using System.Numerics;
using System.Text.RegularExpressions;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The columns of equipment and effects, and the controls along the bottom.</summary>
public partial class EffectViewerManager : IGuiPass
{
    /// <summary>
    /// RowStep is the 20-pixel row height plus a gap of 2. TimeStep is the step to which the speed
    /// slider snaps.
    /// </summary>
    const float RowStep = 22, ListWidth = 200, TimeStep = 0.1f;
    const int TimeWidth = 240;

    static readonly Rect _rectButton = new(0, 0, 180, 20);

    bool showEffectList, _isShowSelectItemType, _isShowWeaponList, _isShowQualitySelector;
    string _idRegexForSearch = "", _searchIDRegexStrForEquip = "", _soundFile = "";
    Vector2 scrollPosition2, _scrollPosWeaponList;
    int _selectedEquipItemTypeStringIndex;
    float timeScale = 1, timePauseScale = 1;
    Rect _timeControllerGroupRect;

    /// <summary>
    /// The index comes from the grid of _selectEquipItemTypeStrings, so the dictionary must hold
    /// its entries in the same order.
    /// </summary>
    eItemType _selectedItemType => _selectEquipItemTypeDic.GetAt(_selectedEquipItemTypeStringIndex).Value;

    /// <summary>Returns a filter for ids. An invalid regular expression matches nothing.</summary>
    public static Func<int, bool> Search(string pattern)
    {
        try
        {
            // Matches anywhere in the id: "12" accepts 312 and 1205, "^12" only 1205.
            // NonBacktracking keeps the matching time proportional to the input, and throws
            // NotSupportedException for constructs such as backreferences, which is why that is
            // caught too.
            var expression = new Regex(pattern, RegexOptions.NonBacktracking);
            return id => expression.IsMatch($"{id}");
        }
        catch (Exception error) when (error is ArgumentException or NotSupportedException)
        {
            return static _ => false;
        }
    }

    public void DrawGui()
    {
        if (showDownloadAsset)
        {
            DrawDownload();
            return;
        }
        // The order matters. DrawSideList needs the column's rectangle from DrawLeftColumn; the
        // sound field, console and animation lines need _timeControllerGroupRect from
        // DrawTimeController; and both right columns end their lists at the rectangle that
        // DrawConsole sets.
        DrawLeftColumn();
        DrawSideList();
        DrawTimeController();
        DrawSoundFile();
        DrawConsole();
        DrawPlayingAni();
        DrawEquipColumn();
        DrawEffectColumn();
    }

    /// <summary>Plays an effect on the UI, the model or <see cref="effectPivot"/>.</summary>
    public void PlayListedEffect(EffectData row)
    {
        // effectKey holds a single key, so the previous effect must stop before its key is
        // overwritten.
        StopSingleEffect();
        // A link effect counts as a UI effect if at least one of the effects it adds is one. An id
        // for which GetEffect returns null does not count.
        var linksToUI = row is EffectLinkData { addEffect: { } added } && added.Exists(id => Tables.loaderEffect.GetEffect(id)?.CastType == eEffectType.UI);
        var isForUI = row.CastType == eEffectType.UI || linksToUI;
        var target = isForUI ? _uiEffectTarget.Object
            : Model is { } model ? model.Object
            : effectPivot;
        // Here effectPivot becomes active only if it carries the effect itself.
        effectPivot.SetActive(target == effectPivot);
        effectKey = EffectManager.PlayEffect(row.id, target);
        OnPlayEffect(row);
    }

    void DrawDownload()
    {
        var x = (Screen.Width - 240) / 2;
        var y = (Screen.Height - 90) / 2;
        Gui.Box(new Rect(x, y, 240, 90), "다운로드 에셋번들..");
        Gui.Label(new Rect(x + 10, y + 30, 240, 30), showDownloadAssetName, Appearance.Label);
        Gui.HorizontalSlider(new Rect(x + 10, y + 55, 160, 30), showDownloadAssetRate, 0, 1);
        // The cast cuts off the fraction, so 0.999 shows 99% and 100% appears only at the full
        // rate.
        Gui.Label(new Rect(x + 180, y + 50, 50, 30), $"({(int)(showDownloadAssetRate * 100)}%)", Appearance.Label);
    }

    void DrawEquipColumn()
    {
        // Leaves room for the effect column: on a screen 1920 wide this column starts at 1540 and
        // the other at 1720.
        var row = _rectButton with { X = Screen.Width - 2 * _rectButton.Width - 20 };
        if (Button(row, "Unequip All Item") && Character is { } character)
            character.UnEquipAllItem();
        row = row with { Y = RowStep, Width = 160 };
        if (_isShowSelectItemType)
        {
            // The open grid takes 20 pixels for each type, and the rows below are placed from its
            // bottom, so they move down while it is open.
            row = row with { Height = row.Height * _selectEquipItemTypeStrings.Length };
            // With -1 no entry is selected, so a value of 0 or more means a click in this frame.
            var chosen = Gui.SelectionGrid(row, index: -1, _selectEquipItemTypeStrings, columns: 1, Appearance.Button);
            if (chosen >= 0)
            {
                _selectedEquipItemTypeStringIndex = chosen;
                _isShowSelectItemType = false;
            }
        }
        else
        {
            _isShowSelectItemType = Button(row, _selectEquipItemTypeStrings[_selectedEquipItemTypeStringIndex]);
        }
        row = row with { Y = row.Bottom + 2, Height = _rectButton.Height };
        _searchIDRegexStrForEquip = Gui.TextField(row, _searchIDRegexStrForEquip, Appearance.Field);
        row = row with { Y = row.Y + RowStep, Width = _rectButton.Width };
        // XOR flips the flag in the frame of a click and leaves it alone in the others.
        _isShowWeaponList ^= Button(row, "Equip List");
        if (!_isShowWeaponList)
            return;
        var fits = Search(_searchIDRegexStrForEquip);
        var items = _equipItemDataDic[_selectedItemType].FindAll(item => fits(item.itemId));
        if (Pick(Below(row) with { Width = row.Width }, ref _scrollPosWeaponList, items, static item => $"{item.itemId},{Localization.Get(item.itemName!)}") is { } picked)
            Equip(picked);
    }

    void Equip(ItemData item)
    {
        if (Character is not { } character)
            return;
        character.UnEquipWeapon(item.equipSlot, item.equipHand);
        character.EquipWeapon(item);
        // ToggleWeaponState takes no target state, so it is called only if the item differs from
        // the current one.
        if (item.IsWeapon() && item.IsExtendWeapon() != extendWeapon)
            ToggleWeaponState();
        // Switches to the battle stance, in which the model holds its weapon.
        if (!character.IsBattleAniState())
            character.SetBattleAniState(battle: true, weaponAni: true, forceset: true, skipAni: false);
    }

    void DrawEffectColumn()
    {
        var row = _rectButton with { X = Screen.Width - _rectButton.Width - 20 };
        _idRegexForSearch = Gui.TextField(row, _idRegexForSearch, Appearance.Field);
        row = row with { Y = RowStep };
        showEffectList ^= Button(row, "< Linked Effect List");
        if (!showEffectList)
            return;
        var fits = Search(_idRegexForSearch);
        List<EffectData> links = [.. effectDatas.Values.Where(effect => effect.CastType == eEffectType.Link && fits(effect.id))
            .DistinctBy(static effect => effect.id).OrderBy(static effect => effect.id)];
        if (Pick(Below(row), ref scrollPosition2, links, static effect => $"{effect.id}: {effect.desc}") is { } picked)
            PlayListedEffect(picked);
    }

    void DrawPlayingAni()
    {
        if (Model == null)
            return;
        Line(fromBelow: 2, $"playing: {GetCurrentAniName()}");
        Line(fromBelow: 1, $"playingTime: {GetCurrentAniPlayingTime():0.00}(s), maxPlayTime: {GetCurrentAniMaxPlayTime():0.00}(s) ");

        void Line(int fromBelow, string text)
        {
            var width = Appearance.Field.Measure(text).X + 8;
            Gui.Label(new Rect((Screen.Width - width) / 2, _timeControllerGroupRect.Y - 5 - fromBelow * _rectButton.Height, width, _rectButton.Height),
                text, Appearance.Field);
        }
    }

    /// <summary>Draws the controls for the game's speed and the graphics quality.</summary>
    void DrawTimeController()
    {
        var group = new Rect((Screen.Width - TimeWidth) / 2, Screen.Height - 35, TimeWidth, 30);
        _timeControllerGroupRect = group;
        var quality = GameManager.Instance.EffectQuality;
        _isShowQualitySelector ^= Button(new Rect(group.X - 100, group.Y, 100, 25), $"{quality}");
        if (_isShowQualitySelector && QualityBar.Draw(new Rect(group.X - 100, Screen.Height - 135, 500, 25), quality, Appearance.Button) is { } chosen)
        {
            // The Apply methods take no arguments, so both settings are stored first.
            GameConfig.Device.shaderQuality = chosen;
            GameConfig.Device.effectQuality = chosen;
            GameManager.Instance.ApplyEffectQuality();
            GameManager.Instance.ApplyShaderQuality();
        }
        Gui.Box(group, $"x{timeScale}", Appearance.Box);
        if (Button(group with { Width = 30 }, "▶∥"))
        {
            if (timeScale != 0)
            {
                // Remembers the speed for the next press: 1.5 becomes 0, then 1.5 again. If the
                // slider was dragged to 0 instead, the press restores the speed from the last
                // pause, or 1 if there was none.
                timePauseScale = timeScale;
                timeScale = 0;
            }
            else
            {
                timeScale = timePauseScale;
            }
            Clock.Scale = timeScale;
        }
        var moved = Gui.HorizontalSlider(new Rect(group.X + 35, group.Y + 15, 200, 15), timeScale, 0, 2);
        if (moved != timeScale)
        {
            // At 0.27 the inner rounding gives 3 steps, which is about 0.3; the outer one removes
            // the float error, so that the box shows x0.3.
            timeScale = MathF.Round(MathF.Round(moved / TimeStep) * TimeStep, 1);
            Clock.Scale = timeScale;
        }
    }

    /// <summary>Draws the field and button that play a WAV or Ogg file, left of the quality button.</summary>
    void DrawSoundFile()
    {
        // Field and button are 190 wide together, which leaves 10 free before the quality button.
        var field = new Rect(_timeControllerGroupRect.X - 300, _timeControllerGroupRect.Y, 110, 25);
        _soundFile = Gui.TextField(field, _soundFile, Appearance.Field);
        if (Button(field with { X = field.Right, Width = 80 }, "Sound ▶") && _soundFile.Length > 0)
            StartCoroutine(CoLoadAudioClip(_soundFile));
    }

    void DrawConsole()
    {
        if (!_console.isShow)
        {
            // Set while the console is closed too, because Below measures the lists against it.
            _console.rect = new Rect(Screen.Width - 100, Screen.Height - _guiRectOfDataLoad.Height - 20, 100, 20);
            _console.isShow = Button(_console.rect, "Open Console");
            return;
        }
        var left = _timeControllerGroupRect.Right;
        _console.rect = new Rect(left, Screen.Height / 2f, Screen.Width - left, Screen.Height / 2f - _guiRectOfDataLoad.Height);
        _console.Draw();
    }

    static bool Button(Rect area, string text) => Gui.Button(area, text, Appearance.Button);

    /// <summary>Returns the area for a list below the given row. It does not cover the console, or the button that opens it.</summary>
    Rect Below(Rect row) => new(row.X, row.Y + RowStep, ListWidth, _console.rect.Y - row.Y - RowStep);

    /// <summary>Draws a scrolling list with a button for each entry. Returns the pressed entry, or null.</summary>
    static T? Pick<T>(Rect view, ref Vector2 scroll, IReadOnlyList<T> entries, Func<T, string> nameOf) where T : class
    {
        T? picked = null;
        // A short list shrinks its view: 3 entries need 66 pixels.
        view = view with { Height = Math.Min(view.Height, entries.Count * RowStep) };
        scroll = Gui.BeginScrollView(view, scroll, _rectButton with { Height = entries.Count * RowStep });
        // Draws only the rows in view. With a scroll of 50 and a height of 110, these are rows 2
        // to 7.
        for (var i = (int)(scroll.Y / RowStep); i < entries.Count && i * RowStep < scroll.Y + view.Height; i++)
        {
            if (Gui.Button(_rectButton with { Y = i * RowStep }, nameOf(entries[i]), Appearance.ListButton))
                picked = entries[i];
        }
        Gui.EndScrollView();
        return picked;
    }

    /// <summary>The default skin's styles, reduced to fit rows of 20 pixels.</summary>
    static class Appearance
    {
        public static readonly GuiStyle Label = Small("Label"), Box = Small("Box"), Button = Small("Button"), Field = Small("TextField");
        public static readonly GuiStyle ListButton = Small("Button"), TinyButton = Small("Button"), Playing = Small("Label");

        /// <summary>
        /// Runs after the field initializers, so the styles exist. Each comes from its own call to
        /// Small, so ListButton can change without affecting Button.
        /// </summary>
        static Appearance()
        {
            ListButton.Alignment = GuiAlign.MiddleLeft;
            ListButton.RichText = false;
            TinyButton.FontSize = 11;
            TinyButton.Padding = default;
            Playing.Background = new Color(59 / 255f, 101 / 255f, 61 / 255f);
        }

        static GuiStyle Small(string name)
        {
            var style = GuiSkin.Default[name].Copy();
            style.FontSize = 13;
            style.Padding = GuiSkin.Default["Label"].Padding;
            return style;
        }
    }
}
