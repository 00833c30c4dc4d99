/*
 * Holds a number and a text that LogExample inspects and logs.
 */
namespace Dowlit;

public class DowlitExampleClass
{
    public int index;
    public string text = "";
}
