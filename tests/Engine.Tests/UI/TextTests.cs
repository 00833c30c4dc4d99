/*
 * Tests text from markup to glyphs: which tags are stripped, how labels size, wrap and shrink,
 * where carets and links lie, which font face draws a letter, and how localized texts are chosen
 * and filled in. Most label tests create their label with New and read its measurements directly,
 * while the typewriter test lets time pass with Seconds. The localization tests load small tables
 * into static state that outlives a test, so they end with Localization.Clear.
 */
using System.Globalization;
using System.Numerics;
using Engine;

namespace EngineTests;

public sealed class TextTests : UITestBase
{
    Label New(string text, Overflow overflow, float width = 300, float height = 60)
    {
        var label = Add<Label>(Root, "label", width: width, height: height);
        label.Overflow = overflow;
        label.Text = text;
        return label;
    }

    /// <summary>
    /// Brackets that form no known tag stay: "[+7]" is plain text and "[zzzzzz]" has six letters
    /// but no hexadecimal color, while six or eight hexadecimal digits are removed.
    /// </summary>
    [Theory]
    [InlineData("[ff0000]빨강[-] 글", "빨강 글")]
    [InlineData("[Lv.3] [+7] 검", "[Lv.3] [+7] 검")]
    [InlineData("[b]a[/b][i]b[/i][u]c[/u][s]d[/s]", "abcd")]
    [InlineData("[url=item:3]검[/url]![11223344]x", "검!x")]
    [InlineData("[]a[ [b", "[]a[ [b")]
    [InlineData("[zzzzzz]", "[zzzzzz]")]
    public void Only_known_markup_tags_are_removed_from_a_text(string text, string plain)
    {
        Assert.Equal(plain, Markup.Strip(text));
        var label = New(text, Overflow.Grow);
        // Equal widths show that the label leaves out the same tags when it measures as Strip
        // does.
        Assert.Equal(New(plain, Overflow.Grow).Width, label.Width, 2);
        // Strip must find nothing to remove in an escaped text. It does not turn the text back
        // into the unescaped one.
        Assert.Equal(Markup.Escape(text), Markup.Strip(Markup.Escape(text)));
    }

    [Fact]
    public void A_growing_label_resizes_widgets_anchored_to_it_at_once()
    {
        var label = New("짧다", Overflow.Grow);
        var back = Add<Sprite>(Root, "back");
        back.LeftAnchor.Set(label.Transform, 0, -10);
        back.RightAnchor.Set(label.Transform, 1, 10);
        back.Object.SetActive(false);
        back.Object.SetActive(true);
        var before = label.Width;
        // The anchors reach 10 beyond the label on both sides, hence 20 wider.
        Assert.Equal(before + 20, back.Width, 2);
        label.Text = "훨씬 더 긴 글이다";
        Assert.True(label.Width > before * 2);
        // No frame runs between the new text and this check, so the sprite may not wait for the
        // next update to follow.
        Assert.Equal(label.Width + 20, back.Width, 2);
        label.MaxWidth = 100;
        Assert.True(label.Width <= 100);
        Assert.True(label.LineCount > 1);
        Assert.Equal(label.Height, label.LineCount * label.Font.LineHeight * label.FontSize, 1);
    }

    [Fact]
    public void Text_that_does_not_fit_is_shrunk_cut_or_wrapped_by_Overflow()
    {
        const string text = "가나다라 마바사아 자차카타 파하 가나다라 마바사아 자차카타 파하 가나다라 마바사아";
        var shrunk = New(text, Overflow.Shrink, 200, 40);
        Assert.InRange(shrunk.ShownSize, 8, 20);
        Assert.Equal(1, New("가나다라 마바사아 자차카", Overflow.Shrink, 200, 50).LineCount);
        Assert.True(shrunk.OwnSize.X <= 200);
        Assert.True(shrunk.OwnSize.Y <= 41);
        // A text that fits keeps the full size of 24, so the smaller sizes above come from
        // shrinking.
        Assert.Equal(24, New("가나", Overflow.Shrink, 200, 40).ShownSize);
        var typed = New(new string('가', 20), Overflow.Shrink, 200, 160);
        Assert.InRange(typed.ShownSize, 8, 20);
        typed.BreaksWords = true;
        // Twenty letters without a space cannot wrap, so at first they shrink. Once words may
        // break, they fill three lines at full size, which the height of 160 has room for.
        Assert.Equal((24, 3), (typed.ShownSize, typed.LineCount));
        Assert.Equal(1, New(text, Overflow.Cut, 200, 40).LineCount);
        Assert.True(New(text, Overflow.Dots, 200, 60).OwnSize.X <= 200);
        var tall = New(text, Overflow.GrowHeight, 200, 10);
        // GrowHeight keeps the width of 200 and replaces the given height of 10 by what the
        // wrapped lines need.
        Assert.Equal((200f, true), (tall.Width, tall.Height > 80));
        Assert.Equal(1, New(text, Overflow.Line, 50, 40).LineCount);
        // The empty line between the two breaks counts as a line.
        Assert.Equal(3, New("a\n\nb", Overflow.Grow).LineCount);
    }

    [Fact]
    public void The_caret_stands_at_the_end_of_its_line_also_after_a_click_beside_the_line()
    {
        var label = New("ab\n\ncd efgh", Overflow.Shrink, width: 60, height: 200);
        // The text has 11 characters, so there are 12 caret positions, 0 to 11, the last one
        // behind the final letter.
        var carets = Enumerable.Range(0, label.Text.Length + 1).Select(position => label.CaretAt(position).Y).ToList();
        var heights = carets.Distinct().ToList();
        // "efgh" does not fit beside "cd", and gets a fourth line.
        Assert.Equal([0, 0, 0, 1, 2, 2, 2, 3, 3, 3, 3, 3], carets.Select(height => heights.IndexOf(height)));
        Assert.True(label.CaretAt(2).X > label.CaretAt(1).X);
        // Clicks far to the right of each line give that line's last position. On the third line
        // this is 6, before the space, because position 7 already stands at the start of the
        // wrapped "efgh".
        Assert.Equal([2, 3, 6, 11], heights.Select(height => label.PositionAt(label.Transform.TransformPoint(new Vector3(500, height, 0)))));
    }

    [Fact]
    public void LinkAt_returns_the_link_at_a_position_in_a_text()
    {
        var label = New("앞 [url=item:3]가나다[/url] 뒤", Overflow.Grow);
        // With the pivot at the left, x counts from the start of the text: 2 falls on the first
        // letter, half the width on the link, and width - 2 on the last letter.
        label.Pivot = Pivot.Left;
        string At(float x) => label.LinkAt(label.Transform.TransformPoint(new Vector3(x, 0, 0)));
        Assert.Equal(("", "item:3", ""), (At(2), At(label.Width / 2), At(label.Width - 2)));
        // A point at the link's x but 100 above it must find nothing, so the height counts too.
        Assert.Equal("", label.LinkAt(label.Transform.TransformPoint(new Vector3(label.Width / 2, 100, 0))));
    }

    [Fact]
    public void Fonts_measure_letters_of_all_languages()
    {
        var font = Font.Get("Nanum Barun Gothic");
        Assert.Equal(font.AdvanceOf('가', 24), font.AdvanceOf('힣', 24), 3);
        Assert.True(font.AdvanceOf('i', 24) < font.AdvanceOf('W', 24));
        // The family lacks this letter, so a fallback font draws it: one em wide.
        Assert.Equal(24, font.AdvanceOf('龘', 24), 1);
        Assert.NotEqual(0, font.Find('龘').Glyph);
        // A character beyond 16 bits: cut to 16, it would be a control character, which has no glyph.
        Assert.NotEqual(0, font.Find(0x2000B).Glyph);
        Assert.True(font.Bold.Find('가').Face.Weight > font.Find('가').Face.Weight);
    }

    [Fact]
    public void A_Chinese_text_uses_one_font_face_even_for_letters_of_the_Korean_font()
    {
        var font = new Font("NanumBarunGothic", 400, 0, "Noto Sans CJK SC");
        Assert.Single("红叶草，烤野猪肉。".Select(letter => font.Find(letter).Face).Distinct());
        // Hangul still gets another face, so the single face above was chosen for the Chinese text
        // and is not simply used for everything.
        Assert.NotEqual(font.Find('草').Face, font.Find('가').Face);
    }

    [Fact]
    public void A_typewriter_label_shows_its_text_letter_by_letter()
    {
        var label = New("0123456789", Overflow.Grow);
        var writer = label.Object.AddComponent<Typewriter>();
        var finished = 0;
        writer.CharactersPerSecond = 20;
        writer.Finished = () => finished++;
        // Ten letters at 20 per second take 0.5 seconds: after 0.25 the writer is still busy,
        // after 0.55 it is done.
        Seconds(0.25f);
        Assert.True(writer.IsWriting);
        Seconds(0.3f);
        Assert.Equal((false, 1), (writer.IsWriting, finished));
        writer.Restart();
        writer.Finish();
        // Finish after a Restart calls Finished again, which makes the second call.
        Assert.Equal(2, finished);
    }

    [Fact]
    public void Localized_texts_follow_the_language()
    {
        // A table whose header does not begin with KEY is refused with false.
        Assert.False(Localization.Load("a,b\n1,2", merge: false));
        Assert.True(Localization.Load("KEY,한국어,English\nUIOk,확인,OK\nUINote,\"첫째, \"\"둘째\"\"\n셋째\",x {0}\n", merge: false));
        // The languages stand in another order here, so columns must be matched by their header.
        // Merging replaces UIOk and keeps UINote from the first table.
        Assert.True(Localization.Load("KEY,English,한국어\nUIOk,Fine,좋다\n", merge: true));
        var label = New("", Overflow.Grow);
        label.Object.AddComponent<Localize>().Key = "UIOk";
        Assert.Equal("좋다", label.Text);
        Assert.Equal("첫째, \"둘째\"\n셋째", Localization.Get("UINote"));
        Localization.Language = "English";
        Assert.Equal("Fine", label.Text);
        Assert.Equal("x 3", Localization.Format("UINote", 3));
        // An unknown key comes back as the text itself and also reports the error expected below,
        // whereas an empty key gives null.
        Assert.Equal("none", Localization.Get("none"));
        Assert.Null(Localization.Get(""));
        ExpectError("There is no text none");
        Localization.Clear();
    }

    [Fact]
    public void Number_and_date_formats_follow_the_game_language_not_the_system_region()
    {
        CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo("ar-SA");
        Localization.Load("KEY,한국어,English\nUIOk,확인,OK\n", merge: false);
        var noon = new DateTime(2030, 1, 2, 12, 0, 0);
        // The year also shows which calendar is in use, as ar-SA would count the year 2030
        // differently.
        Assert.Equal("1,000.5 2030 오후", $"{1000.5:N1} {noon:yyyy tt}");
        Localization.Language = "English";
        Assert.Equal("1,000.5 2030 PM", $"{1000.5:N1} {noon:yyyy tt}");
        // Would throw with the system's region, ar-SA: its calendar cannot format the default date.
        Assert.Equal("0001", $"{default(DateTime):yyyy}");
        var elsewhere = "";
        var thread = new Thread(() => elsewhere = $"{noon:yyyy tt}");
        // A new thread normally inherits the culture of its starter through the execution context.
        // With the flow suppressed it gets the default for new threads, so changing the language
        // must set that default as well.
        using (ExecutionContext.SuppressFlow()) thread.Start();
        thread.Join();
        Assert.Equal("2030 PM", elsewhere);
        Localization.Clear();
    }

    /// <summary>
    /// The particle depends on whether the last syllable ends in a consonant: 물약 takes 을, 도끼 takes
    /// 를. For (으)로 a final ㄹ counts like a vowel, so 별골 and 7, read 칠, take 로, but 그늘숲 takes 으로. In
    /// English, 1 drops the "(s)" even inside tags, 21 and 1,001 are plural, and an "(s)" without a
    /// noun stays.
    /// </summary>
    [Theory]
    [InlineData("{0}을(를) 사용했습니다.", "물약", "물약을 사용했습니다.")]
    [InlineData("{0}을(를) 사용했습니다.", "[FFDD00]도끼[-]", "[FFDD00]도끼[-]를 사용했습니다.")]
    [InlineData("{0}이(가) {1}과(와) 싸웁니다.", "늑대|곰", "늑대가 곰과 싸웁니다.")]
    [InlineData("\"{0}\"은(는) 안전합니다.", "별골 [+3]", "\"별골 [+3]\"은 안전합니다.")]
    [InlineData("{0}(으)로 이동할까요?", "별골", "별골로 이동할까요?")]
    [InlineData("{0}(으)로 이동할까요?", "그늘숲", "그늘숲으로 이동할까요?")]
    [InlineData("{0}(으)로 이동할까요?", "채널 7", "채널 7로 이동할까요?")]
    [InlineData("{0}(이)라 좋습니다.", "영웅", "영웅이라 좋습니다.")]
    [InlineData("{0} gem(s) (s)", "1", "1 gem (s)")]
    [InlineData("{0} elite monster(s)", "[b]1[/b]", "[b]1[/b] elite monster")]
    [InlineData("{0} coin(s), {1} place(s)", "21|1,001", "21 coins, 1,001 places")]
    public void Korean_particles_and_English_plurals_match_the_inserted_values(string text, string values, string filled)
    {
        // The text is put into a quoted CSV cell, so its own quotes must be doubled or the cell
        // would end early.
        Localization.Load($"KEY,한국어\nUINote,\"{text.Replace("\"", "\"\"")}\"\n", merge: false);
        Assert.Equal(filled, Localization.Format("UINote", values.Split('|')));
        Localization.Clear();
    }
}
