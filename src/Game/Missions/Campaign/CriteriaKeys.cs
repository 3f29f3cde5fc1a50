/*
 * Translates criteria words to short codes and back, using a table read in the constructor. Each
 * row passes through Add, which fills one of the three lists and a dictionary for each direction.
 * Single lookups read a dictionary directly, while whole conditions have the known words replaced
 * one after another, so table order matters.
 */
using System.Diagnostics.CodeAnalysis;

/// <summary>Short codes for the words in criteria, for tools that need brief conditions.</summary>
public sealed class CriteriaKeys
{
    readonly OrderedDictionary<string, string> textToHash = [];
    readonly OrderedDictionary<string, string> hashToText = [];

    /// <param name="table">The text of a list of <see cref="CriteriaKeyEntry"/>.</param>
    public CriteriaKeys(string table)
    {
        foreach (var entry in DataTable.Read<CriteriaKeyEntry>(table))
        {
            Add(Classes, entry.classID, entry.classIDHash);
            Add(States, entry.criteriaID, entry.criteriaIDHash);
            Add(Instances, entry.instanceID, entry.instanceIDHash);
        }
    }

    public List<(string Text, string Hash)> States { get; } = [];

    public List<(string Text, string Hash)> Classes { get; } = [];

    public List<(string Text, string Hash)> Instances { get; } = [];

    public string CriteriaTextToHash(string text) => textToHash[text];

    /// <summary>
    /// An unknown code throws KeyNotFoundException here, but DecodeCriteriaHash tolerates it.
    /// </summary>
    public string CriteriaHashToText(string hash) => hashToText[hash];

    /// <summary>The name of one counter; pieces that aren't codes become empty.</summary>
    public string DecodeCriteriaHash(string hash) =>
        string.Join('_', hash.Split('_').Select(piece => hashToText.GetValueOrDefault(piece, "")));

    [return: NotNullIfNotNull(nameof(condition))]
    public string? DecodeHashes(string? condition) => ReplaceAll(condition, hashToText);

    [return: NotNullIfNotNull(nameof(condition))]
    public string? EncodeHashes(string? condition) => ReplaceAll(condition, textToHash);

    /// <summary>
    /// Replaces substrings in dictionary order, each step working on the previous result. If "kill"
    /// precedes "kills", the text "kills" becomes the code of "kill" plus "s". Null stays null.
    /// </summary>
    [return: NotNullIfNotNull(nameof(text))]
    static string? ReplaceAll(string? text, OrderedDictionary<string, string> words) =>
        words.Aggregate(text, static (result, word) => result?.Replace(word.Key, word.Value));

    void Add(List<(string, string)> kind, string? text, string? hash)
    {
        // A row may leave pairs empty; half a pair is dropped too.
        if (string.IsNullOrEmpty(text) || string.IsNullOrEmpty(hash))
            return;
        // A repeated word is listed twice, but its last code wins in textToHash, at the word's
        // first position.
        kind.Add((text, hash));
        (textToHash[text], hashToText[hash]) = (hash, text);
    }

    /// <summary>Up to three words with their codes.</summary>
    public sealed class CriteriaKeyEntry
    {
        public string? criteriaID;
        public string? classID;
        public string? instanceID;
        public string? criteriaIDHash;
        public string? classIDHash;
        public string? instanceIDHash;
    }
}
