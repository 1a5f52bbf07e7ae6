namespace Rosette.Rules;

/// <summary>What skills do to the colours of a board. They return the cells that changed, for the eye.</summary>
public static class BoardColors
{
    /// <summary>Marks a dark block in saved boards.</summary>
    private const int Darkness = 0x10000;

    private const int DarknessMask = 0xFF0000;

    extension(Board board)
    {
        public int GetColorCount(PieceColor color) => board.Field[color].Count;

        /// <summary>The board as it is saved and sent: the colours in the order of the cells.</summary>
        public int[] GetColors(bool addDarkInformation) =>
            [.. Board.Cells.Select(cell => (int)board[cell] + (addDarkInformation && board.IsDark(cell) ? Darkness : 0))];

        /// <summary>Takes a saved or received board. One that no board can have been is refused as a whole.</summary>
        public bool SetColors(int[] colors)
        {
            if (colors.Length != Board.Cells.Length || colors.Any(color => !IsBlock(color)))
                return false;

            foreach (Cell cell in Board.Cells)
            {
                int color = colors[cell.Index];
                board[cell] = (PieceColor)(color & ~DarknessMask);
                if ((color & DarknessMask) == Darkness)
                    board.Darken(cell);
            }

            return true;
        }

        public List<Cell> ChangeColor(PieceColor target, PieceColor replace) =>
            board.Paint(Board.Cells.Where(cell => board[cell] == target), replace);

        /// <summary>Changes this many blocks that have another colour, or all of them when there are fewer.</summary>
        public List<Cell> RandomChangeColor(int max, PieceColor replace, SeededRandom chance) =>
            board.Paint(board.Pick(max, color => color != replace, chance), replace);

        public List<Cell> RandomChangeColor(int max, PieceColor before, PieceColor after, SeededRandom chance) =>
            board.Paint(board.Pick(max, color => color == before, chance), after);

        /// <summary>Gives every block one of these colours.</summary>
        public void ChangeAllColor(IReadOnlyList<PieceColor> colors, SeededRandom chance)
        {
            foreach (Cell cell in Board.Cells)
                board[cell] = colors[chance.Range(0, colors.Count)];
        }

        private List<Cell> Paint(IEnumerable<Cell> cells, PieceColor color)
        {
            List<Cell> painted = [.. cells];
            foreach (Cell cell in painted)
                board[cell] = color;

            return painted;
        }

        // Draws from the whole board until it hits: every player of a race must spend the same chance.
        private List<Cell> Pick(int max, Func<PieceColor, bool> wanted, SeededRandom chance)
        {
            List<Cell> left = [.. Board.Cells.Where(cell => wanted(board[cell]))];
            if (max >= left.Count)
                return left;

            var picked = new List<Cell>();
            while (picked.Count < max)
            {
                Cell cell = Board.Cells[chance.Range(0, Board.Cells.Length)];
                if (left.Remove(cell))
                    picked.Add(cell);
            }

            return picked;
        }
    }

    private static bool IsBlock(int color) => (color & ~DarknessMask) is >= (int)PieceColor.Pink and <= (int)PieceColor.Special;
}
