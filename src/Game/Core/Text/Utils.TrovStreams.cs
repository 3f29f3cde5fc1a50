namespace Ulvar;

public static partial class Utils
{
    public static byte[] ReadBinaryFile(string fileName) => File.ReadAllBytes(fileName);

    /// <summary>Reads a text file line by line, and counts the lines for error messages.</summary>
    public sealed class TrovStreamReader(string fileName) : StreamReader(fileName)
    {
        readonly string fileName = fileName;

        public int LineNum { get; private set; }

        public override string? ReadLine()
        {
            LineNum++;
            return base.ReadLine();
        }

        public void Error(string errorMsg) => throw FileError(fileName, LineNum, errorMsg);
    }

    /// <summary>Writes a text file line by line, and counts the lines for error messages.</summary>
    public sealed class TrovStreamWriter(string fileName) : StreamWriter(fileName)
    {
        readonly string fileName = fileName;

        public int LineNum { get; private set; }

        public override void WriteLine(string format, object? arg)
        {
            LineNum++;
            base.WriteLine(format, arg);
        }

        public void Error(string errorMsg) => throw FileError(fileName, LineNum, errorMsg);
    }

    static UlvarException FileError(string file, int line, string message) =>
        new($"File: {file}\nLine: {line}\n\n{message}");
}
