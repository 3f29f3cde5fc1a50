/*
 * Turns a price in a shop currency into dollars for the revenue reports. LoadData runs first and
 * leaves the kept file of rates in rateData, after a download if that file is missing, unusable or
 * too old. ConvertPrice then only reads rateData, so it can be called at any time and answers with
 * an error code instead of throwing when the rates are missing or malformed. File and JSON errors
 * end as warnings in WithFile, so a bad file costs the conversion and not the purchase.
 */
using System.Collections;
using System.Text.Json;
using System.Text.Json.Nodes;

public sealed partial class PurchaseManager
{
    /// <summary>Converts prices to US dollars, by a file of rates that it fetches and keeps.</summary>
    public sealed class PriceConverter
    {
        public const string ExpectedBaseCurrency = "USD";
        const int DownloadTimeout = 5;

        /// <summary>
        /// Null until LoadData has finished, and afterwards if no usable file was found; Convert
        /// then answers FileNotAvailable.
        /// </summary>
        JsonNode? rateData;
        bool loadAttempted;

        /// <summary>
        /// Analytics gets these as numbers, so a new code belongs at the end: inserting one would
        /// shift the meaning of those after it.
        /// </summary>
        public enum ErrorCodes
        {
            NotConverted,
            Ok,
            FileNotAvailable,
            RateNotAvailable,
            RateDataBaseError,
            RateDataFormatError,
        }

        public static string LocalFile => Path.Combine(Folders.Persistent, "_rates_.json");

        /// <summary>Only the first call does anything.</summary>
        public IEnumerator LoadData(string srcCurrency)
        {
            if (loadAttempted)
                yield break;
            // Set before the first wait, so a second call during the download returns at once
            // instead of starting another.
            loadAttempted = true;
            var consts = MetaConstsManager.metaConsts;
            if (srcCurrency == ExpectedBaseCurrency || string.IsNullOrEmpty(consts.rateDataUrl))
                yield break;
            // The age is read only when a usable file exists. A file exactly rateDataMaxAge days
            // old is already fetched anew.
            if (
                ReadKept() == null
                || (WallClock.UtcNow - File.GetLastWriteTimeUtc(LocalFile)).TotalDays >= consts.rateDataMaxAge
            )
                yield return Download(consts.rateDataUrl);
            // Read again whatever the download did: after a failure this is still the old file,
            // which is used even though it is past its age.
            rateData = ReadKept();
        }

        /// <summary>Stores an address's answer if it is a table of rates; otherwise the old rates stay.</summary>
        public static void Keep(string answer) =>
            WithFile(() =>
            {
                // Checked before the write, so a bad answer leaves the kept file untouched.
                // WithFile catches the exception and logs it.
                if (!IsRates(JsonNode.Parse(answer)))
                    throw new JsonException("this is no table of rates");
                File.WriteAllText(LocalFile, answer);
                // LoadData measures the age by WallClock, so the stamp has to come from the same
                // clock.
                File.SetLastWriteTimeUtc(LocalFile, WallClock.UtcNow);
            });

        public ConvertedPrice ConvertPrice(string currency, decimal price) => Convert(rateData, currency, price);

        /// <param name="rates">With the "base" currency, the "rates" for one unit of it, and a "fileName".</param>
        public static ConvertedPrice Convert(JsonNode? rates, string currency, decimal price)
        {
            // The format error is the default; the returns below replace it once a more exact
            // answer is known.
            var result = new ConvertedPrice(currency, price, ErrorCodes.RateDataFormatError);
            // Comes before the look at the rates, so dollars convert even with no file.
            if (currency == ExpectedBaseCurrency)
                return result with { ErrorCode = ErrorCodes.Ok, DstPrice = price };
            if (rates == null)
                return result with { ErrorCode = ErrorCodes.FileNotAvailable };
            if (rates is not JsonObject file || !Holds(file["base"], out string? basis))
                return result;
            if (basis != ExpectedBaseCurrency)
                return result with { ErrorCode = ErrorCodes.RateDataBaseError };
            if (file["rates"] is not JsonObject table || !Holds(file["fileName"], out string? name))
                return result;
            // A currency missing from the table gets its own code, while one listed with an
            // unusable rate falls through to the format error.
            if (!table.ContainsKey(currency))
                return result with { ErrorCode = ErrorCodes.RateNotAvailable };
            // The test for a positive rate also prevents division by zero. With a rate of 0.92, a
            // price of 9.20 becomes 9.20 / 0.92 = 10 dollars.
            return Holds(table[currency], out decimal rate) && rate > 0
                ? result with
                {
                    ErrorCode = ErrorCodes.Ok,
                    DstPrice = price / rate,
                    Rate = rate,
                    RateDataSourceFilename = name!,
                }
                : result;
        }

        /// <summary>
        /// False for a missing node, an object or array, or a value of another type, such as a text
        /// where a number is expected.
        /// </summary>
        static bool Holds<T>(JsonNode? node, out T? value)
        {
            value = default;
            return node is JsonValue held && held.TryGetValue(out value);
        }

        static IEnumerator Download(string address)
        {
            using var request = WebRequest.Get(ServerDataManager.WholeAddress(address), DownloadTimeout).Send();
            yield return request;
            if (request.Error == null)
                Keep(request.Text);
        }

        /// <returns>Null if there is no file that can be used.</returns>
        static JsonNode? ReadKept()
        {
            JsonNode? kept = null;
            if (File.Exists(LocalFile))
                WithFile(() => kept = JsonNode.Parse(File.ReadAllText(LocalFile)));
            return IsRates(kept) ? kept : null;
        }

        /// <summary>
        /// Checks the shape only. A table with another base currency is kept too, and Convert then
        /// answers RateDataBaseError.
        /// </summary>
        static bool IsRates(JsonNode? node) =>
            node is JsonObject file
            && Holds(file["base"], out string? _)
            && Holds(file["fileName"], out string? _)
            && file["rates"] is JsonObject;

        static void WithFile(Action action)
        {
            try
            {
                action();
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException or JsonException)
            {
                log.Warning($"The rates can't be used: {error.Message}");
            }
        }

        public sealed record ConvertedPrice(string SrcCurrency, decimal SrcPrice, ErrorCodes ErrorCode)
        {
            public string DstCurrency => ExpectedBaseCurrency;

            public decimal DstPrice { get; init; }

            /// <summary>Units of the source currency for one dollar.</summary>
            public decimal Rate { get; init; }

            public string RateDataSourceFilename { get; init; } = "";
        }
    }
}
