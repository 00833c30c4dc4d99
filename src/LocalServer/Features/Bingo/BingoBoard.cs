namespace LocalServer;

/// <summary>A character's bingo board. Cells are numbered row by row.</summary>
public sealed class BingoBoard
{
    public const int Side = 5, Cells = Side * Side;
    const int FirstColumn = 0b00001_00001_00001_00001_00001, FirstRow = 0b11111, Lines = 2 * Side;

    /// <summary>Two digits for each cell; null until the board is shown.</summary>
    public string? Numbers { get; set; }

    /// <summary>The marked cells, as bits.</summary>
    public int Picked { get; set; }

    /// <summary>Unspent points for marking a chosen cell. Each die that hits a marked cell gives one point.</summary>
    public int Points { get; set; }

    public bool IsFull() => Picked == (1 << Cells) - 1;
    public bool IsPicked(int cell) => (Picked & (1 << cell)) != 0;

    /// <summary>Returns the complete lines as bits: five columns, five rows, then the whole board.</summary>
    public int CompleteSteps()
    {
        var steps = IsFull() ? 1 << Lines : 0;
        for (var line = 0; line < Lines; line++)
        {
            var cells = line < Side ? FirstColumn << line : FirstRow << ((line - Side) * Side);
            if ((Picked & cells) == cells)
                steps |= 1 << line;
        }
        return steps;
    }
}
