/*
 * Tests that rewards, missions, starting teams, events, draws and drop tables refer only to things
 * that exist. Check parses the economy and draws documents, searches both for rewards, and then
 * runs one method for each area on the same sources and findings. Rewards are texts of a kind, an
 * optional item and a count, and all of them end in CheckReward. Broken rules are collected, but a
 * required JSON member that is missing makes the run throw.
 */
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;

namespace Rosette.Studio;

/// <summary>Everything that is won, given, sold or drawn must exist.</summary>
internal sealed partial class RewardRules
{
    private readonly SeasonSources sources;
    private readonly Findings findings;

    private RewardRules(SeasonSources sources, Findings findings)
    {
        this.sources = sources;
        this.findings = findings;
    }

    public static void Check(Season season, Findings findings)
    {
        var rules = new RewardRules(season.Sources, findings);
        JsonNode economy = JsonNode.Parse(season.Sources.Text("economy.json"))!;
        JsonNode draws = JsonNode.Parse(season.Sources.Text("draws.json"))!;

        rules.CheckRewards(economy, "economy");
        rules.CheckRewards(draws, "draws");
        foreach (SeasonStage stage in season.Races.Races.SelectMany(race => race.Stages))
            rules.CheckReward($"stage {stage.Name}", stage.FirstReward);

        rules.CheckMissions();
        rules.CheckTeams(season.Tables, economy);
        rules.CheckEvents(economy);
        rules.CheckDraws(season.Tables, draws);
        CheckDrops(season.Races, findings);
    }

    /// <summary>Finds rewards wherever they stand in a document.</summary>
    private void CheckRewards(JsonNode? node, string at)
    {
        // Walks the tree and adds the member names to the place, so a finding reads like a path;
        // array items keep the place of their array. Only strings in the form of a reward are
        // checked. Other strings, numbers and nulls are passed over, since the documents also hold
        // titles and settings.
        switch (node)
        {
            case JsonObject members:
                foreach ((string name, JsonNode? value) in members)
                    CheckRewards(value, $"{at} {name}");
                break;
            case JsonArray items:
                foreach (JsonNode? item in items)
                    CheckRewards(item, at);
                break;
            case JsonValue value when value.TryGetValue(out string? text) && Reward().IsMatch(text):
                CheckReward(at, text);
                break;
        }
    }

    /// <summary>
    /// Stages and missions come here directly, so a text that doesn't match must fail as well: its
    /// groups are empty, it falls to the last case, and match.Success is false. 'Money 500' passes
    /// without an item, 'GachaTicket 1 5' is five of item 1, and 'GachaTicket 5' fails because its
    /// item is missing.
    /// </summary>
    private void CheckReward(object at, string reward)
    {
        Match match = Reward().Match(reward);
        string item = match.Groups["item"].Value;
        bool exists = match.Groups["kind"].Value switch
        {
            "HorseCard" => sources.Horses.FindId(item) != null,
            "Lei" => sources.Leis.FindId(item) != null,
            "Harness" => sources.Harness.FindId(item) != null,
            "GachaTicket" or "RaceTicket" => item == "1",
            "Carrot" => item is "2000" or "2001",
            _ => match.Success && item == "",
        };
        findings.Rule(exists && match.Groups["count"].Value != "0", at, $"there is no reward '{reward}'");
    }

    private void CheckMissions()
    {
        foreach (SourceRow row in sources.Missions.Rows)
        {
            // The goal decides what the names in 'of' mean: races if it starts with 'Race',
            // otherwise horses.
            SourceTable among = row.Text("goal").StartsWith("Race") ? sources.Races : sources.Horses;
            foreach (string name in row.List("of"))
                findings.Rule(among.FindId(name) != null, row, $"asks for '{name}', which doesn't exist");
            RaceRules.CheckCalendar(row, row.Text("opens"), findings);
            findings.Fits(row, row.Text("title"), 30);
            CheckReward(row, row.Text("gives"));
        }
    }

    private void CheckTeams(MasterTables tables, JsonNode economy)
    {
        // The cost allowed in the first rank is the limit for each team a beginner can get.
        int mostCost = (int)economy["ranks"]!["first"]![0]!["cost"]!;
        JsonArray teams = economy["startingTeams"]!.AsArray();
        // The sets must be exactly 1, 2 and 3, in any order.
        findings.Rule(teams.Select(team => (int)team!["set"]!).Order().SequenceEqual([1, 2, 3]), "economy", "needs three starting teams");

        // A name that no horse has becomes 0, which is what Contains(0) in CheckTeam looks for.
        foreach (JsonNode? team in teams)
            CheckTeam((string)team!["name"]!, [.. team["horses"]!.AsArray().Select(name => sources.Horses.FindId((string)name!) ?? 0)]);
        // These ids also stand in KnownCards of HorseRules; change both together.
        CheckTeam("the team of the first race", [1840, 131, 126, 104, 120]);

        void CheckTeam(string at, int[] cards)
        {
            int cost = cards.Sum(card => tables.GetHorseData(card).Cost);
            // Distinct catches a horse listed twice: five entries with one repeated leave only
            // four.
            findings.Rule(cards.Distinct().Count() == 5 && !cards.Contains(0), at, "needs five horses that exist");
            findings.Rule(cost <= mostCost, at, $"costs {cost}, a beginner may have {mostCost}");
        }
    }

    /// <summary>Events, campaigns and lessons need days, races and horses that exist.</summary>
    private void CheckEvents(JsonNode economy)
    {
        // All three lists must be in the document, even if empty. The members of their parts are
        // optional: without 'opens', 'races' or 'helpers' there is nothing to test.
        foreach (string kind in new[] { "limitedEvents", "campaignHorses", "tutorial" })
        {
            foreach (JsonNode? part in economy[kind]!.AsArray())
            {
                RaceRules.CheckCalendar($"economy {kind}", (string?)part!["opens"] ?? "", findings);
                Check(part["races"], sources.Races);
                Check(part["horses"], sources.Horses);
                Check(part["drops"], sources.Horses);
                // Wraps the single name in an array so that Check can take it. It is read as a
                // string first, because a JsonNode that already has a parent can't be added to
                // another array.
                foreach (JsonNode? helper in part["helpers"] as JsonArray ?? [])
                    Check(new JsonArray((string)helper!["horse"]!), sources.Horses);
            }

            void Check(JsonNode? names, SourceTable among)
            {
                foreach (JsonNode? name in names as JsonArray ?? [])
                    findings.Rule(among.FindId((string)name!) != null, $"economy {kind}", $"names '{name}', which is not in {among.Name}");
            }
        }

        // Eight entries match the one to eight stars that HorseRules allows.
        findings.Rule(economy["skillUpPercentByStars"]!.AsArray().Count == 8, "economy", "needs a chance for each number of stars");
    }

    private void CheckDraws(MasterTables tables, JsonNode draws)
    {
        HashSet<string> keptAway = [.. draws["keptAway"]!.AsArray().Select(name => (string)name!)];
        foreach (string name in keptAway)
            findings.Rule(sources.Horses.FindId(name) != null, "draws", $"keeps away '{name}', which doesn't exist");

        foreach (JsonNode? draw in draws["draws"]!.AsArray())
        {
            string at = $"draw {draw!["title"]}";
            // Compares only when both buttons state a count; a draw with one button passes.
            bool isSame = draw["single"]?["count"] is { } single && draw["plural"]?["count"] is { } plural && (int)single == (int)plural;
            findings.Rule(!isSame, at, "both buttons draw the same number");
            // Without weights there are no pools, so the rest of the checks doesn't apply.
            if (draw["weights"] is not JsonObject weights)
                continue;

            // Read before the currency is looked at, so every draw with weights needs a list of
            // colours.
            int[] colors = [.. draw["colors"]!.AsArray().Select(color => (int)color!)];

            findings.Rule(Math.Abs(weights.Sum(weight => (double)weight.Value!) - 100) < 0.001, at, "the weights don't add up to 100");
            foreach (string pool in weights.Select(weight => weight.Key))
            {
                // A pool key has two words, its kind and its rank or stars: 'lei 3' means the Leis
                // of rarity 3. A key without a space throws here.
                string which = pool.Split(' ')[1];
                // Horses are chosen by rank, teachers and Leis by rarity. An unknown kind gives an
                // empty pool, which is reported as nothing to draw.
                IEnumerable<int> stars = pool.Split(' ')[0] switch
                {
                    "horse" => tables.Horses
                        .Where(horse => !horse.IsTeacher && horse.Rank.ToString() == which && !keptAway.Contains(horse.Name))
                        .Select(horse => horse.Rarity),
                    "teacher" => tables.Horses
                        .Where(horse => horse.MainType == HorseType.Enhance && $"{horse.Rarity}" == which)
                        .Select(horse => horse.Rarity),
                    "lei" => tables.Leis.Where(lei => $"{lei.Rarity}" == which).Select(lei => lei.Rarity),
                    _ => [],
                };
                findings.Rule(stars.Any(), at, $"there is nothing to draw for '{pool}'");
                // Only draws with the currency 'Normal' need a colour for each rarity in the pool.
                // All is true for an empty pool, so that one is reported just once, by the rule
                // above.
                findings.Rule(
                    (string)draw["currency"]! != "Normal" || stars.All(colors.Contains), at, $"the roulette has no colour for '{pool}'");
            }
        }
    }

    private static void CheckDrops(RaceSeason races, Findings findings)
    {
        HashSet<string> used = [.. races.Races.SelectMany(race => race.Stages).Select(stage => stage.Drops)];
        foreach ((string name, Prize[] prizes) in races.Drops)
        {
            findings.Rule(used.Contains(name), $"drops {name}", "no race uses them");
            // The boss and the rivals have separate chances: 100 for the boss and 30 for a rival
            // is fine, although they add up to 130. The extra 0.01 leaves room for rounding.
            foreach (IGrouping<bool, Prize> from in prizes.GroupBy(prize => prize.IsFromBoss))
                findings.Rule(
                    from.Sum(prize => prize.Chance) <= 100.01f,
                    $"drops {name}",
                    $"the chances of {(from.Key ? "the boss" : "a rival")} are above 100");
        }
    }

    /// <summary>
    /// The last number is the count and everything between it and the kind is the item, so item
    /// names may contain spaces and digits.
    /// </summary>
    [GeneratedRegex(@"^(?<kind>HorseCard|Lei|Harness|Carrot|GachaTicket|RaceTicket|Money|(Gold|Silver|Platinum)HorseShoe)"
        + @"( (?<item>.+))? (?<count>\d+)$")]
    private static partial Regex Reward();
}
