/*
 * Checks that a theme written in XML gives its colors, fonts, buttons and frames by name, and that
 * a faulty entry raises a FormatException which begins with the file name and line.
 */
using Engine;

namespace EngineTests;

public class ThemeTests
{
    [Fact]
    public void Theme_values_are_found_by_name()
    {
        var theme = Theme.Parse("""
            <theme>
              <colors><color name="veil" value="#00000080"/></colors>
              <fonts><font name="body" family="A" weight="700" fallback="B, C"/></fonts>
              <sizes><size name="text" value="20"/></sizes>
              <buttons><button name="main" sprite="up" pressed="down" disabled="off" text="veil" disabledText="veil" font="body" size="text" drop="3"/></buttons>
              <frames><frame name="up" border="4" beyond="1 2 3 4.5"/></frames>
            </theme>
            """, "theme.xml");

        // The last pair of digits is the opacity: hexadecimal 80 is 128 of 255.
        Assert.Equal(128 / 255f, theme.Color("veil").A);
        Assert.Equal(["B", "C"], theme.Font("body").Fallback);
        Assert.Equal("down", theme.Button("main").Pressed);
        Assert.Equal(new NineSlice(new Edges(4), new Edges(1, 2, 3, 4.5f)), theme.Frame("up"));
        // A frame that is not listed gives the default value and no error.
        Assert.Equal(default, theme.Frame("unlisted"));
    }

    [Theory]
    [InlineData("<color name='a' value='red'/>")]
    [InlineData("<color value='#000000'/>")]
    [InlineData("<size name='a' value='1,5'/>")]
    [InlineData("<size name='b' value='1'/>")]
    [InlineData("<frame name='a' border='1 2'/>")]
    [InlineData("<colour name='a'/>")]
    [InlineData("<size name='a' value='1'>")]
    public void An_error_in_a_theme_is_reported_with_file_and_line(string entry)
    {
        var error = Assert.Throws<FormatException>(() => Theme.Parse($"<theme><g>\n<size name='b' value='1'/>\n{entry}</g></theme>", "look.xml"));
        Assert.StartsWith("look.xml(3)", error.Message);
    }
}
