namespace VYRClient;

/// <summary>Writes and reads the links of the chat.</summary>
public partial class TextParser
{
    public enum eParserType { Item } // TODO(Chat)
}
