/*
 * Works out how many kills a stage has room for, which caps the head shots and multi-kills that a
 * report is paid for. MostKills finds the scenario by region and stage and remembers the answer,
 * Count reads and parses the file, and Size adds up its spawns. A scenario that is missing,
 * unreadable or endless counts as MostAnywhere, so results lie between 0 and 100.
 */
using System.Collections.Concurrent;
using System.Text;

namespace Vaskel.GameServer;

/// <summary>How many people can be killed in a mission, according to its scenario.</summary>
sealed class Casts(ServedTables tables)
{
    /// <summary>For missions where people keep coming, or where the number is unknown.</summary>
    public const int MostAnywhere = 100;

    readonly ConcurrentDictionary<string, int> sizes = [];

    public int MostKills(Mission mission, MetaMissionData stage)
    {
        var (folder, file) = (mission.Region.regionID, $"{stage.MissionScenario}.json");
        // A failure is remembered too, so a file that couldn't be read keeps its 100 for as long
        // as this object lives.
        return sizes.GetOrAdd(ScenarioFiles.MemberName(folder, file), _ => Count(folder, file));
    }

    int Count(string folder, string file)
    {
        try
        {
            var bucket = tables.Files.GetValueOrDefault(ScenarioFiles.BucketName(folder, file));
            return bucket == null ? MostAnywhere
                : Wire.Read<Scenario>(Encoding.UTF8.GetString(DataBucket.Member(bucket, file))) is { } scenario
                    ? Math.Min(scenario.Size, MostAnywhere)
                : MostAnywhere;
        }
        catch (Exception error) when (error is ArgumentException or InvalidDataException)
        {
            Log.Error($"[SERVER] {file} can't be read, so {MostAnywhere} kills count in it: {error.Message}");
            return MostAnywhere;
        }
    }

    /// <summary>The parts of a <see cref="ScenarioData"/> that matter here. Its own records need the game.</summary>
    sealed record Scenario(Spawn[] spawnPoints, Wave[] spawnControllers)
    {
        public int Size
        {
            get
            {
                // Points that a wave uses count through the wave's total alone, or their people
                // would count twice.
                var inWaves = spawnControllers.SelectMany(static wave => wave.spawnNodeNames).ToHashSet();
                // Each term is capped before the sum, which would throw on overflow. A single
                // spawn, a point with 7 and an endless wave give 1 + 7 + 100 = 108, and Count cuts
                // that to 100.
                return spawnPoints
                    .Where(spawn => !inWaves.Contains(spawn.markupID))
                    .Select(static spawn => spawn.Most)
                    .Concat(
                        spawnControllers.Select(static wave => wave.totalSpawns > 0 ? wave.totalSpawns : MostAnywhere)
                    )
                    .Sum(static most => Math.Min(most, MostAnywhere));
            }
        }
    }

    sealed record Spawn(string markupID, SMk_Spawn.SMk_SpawnType spawnType, int spawnCount)
    {
        /// <summary>
        /// A negative count is treated like an unknown type.
        /// </summary>
        public int Most =>
            spawnType switch
            {
                SMk_Spawn.SMk_SpawnType.Single => 1,
                SMk_Spawn.SMk_SpawnType.Count when spawnCount >= 0 => spawnCount,
                _ => MostAnywhere,
            };
    }

    sealed record Wave(string[] spawnNodeNames, int totalSpawns);
}
