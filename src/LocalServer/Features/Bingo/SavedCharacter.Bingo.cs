/*
 * Keeps a character's bingo board, which starts without numbers or marks.
 */
namespace LocalServer;

public sealed partial class SavedCharacter
{
    public BingoBoard Bingo { get; set; } = new();
}
