// Lets scripts tune a cover or path: they reset the fields of its kind, set some, and commit them under its name.
public sealed partial class AIAction_HeliBoss
{
    // Content may set these three, but only the other fields decide how long it stays and flies.
    public float Cover_minDuration;
    public float TransPath_endWait;
    public float StrafePath_minDuration;

    /// <summary>
    /// These fields are a draft that has no effect on the flight until a commit copies them. They
    /// keep their values afterwards, so a second commit without a reset reuses what the first one
    /// set.
    /// </summary>
    public float Cover_maxDuration;
    public string? Cover_strafeMode;
    public float Cover_strafeAngle;
    public bool Cover_canAim;
    public bool Cover_canFire;

    public float TransPath_maxSpeed;
    public float TransPath_maxAccel;
    public float TransPath_splineAdvance;
    public bool TransPath_alsoStrafePath; // also usable as a strafing run
    public bool TransPath_hover;
    public bool TransPath_canAim;
    public bool TransPath_canFire;
    public string TransPath_destCover = ""; // for a straight flight, which is committed under its first cover's name
    public string? TransPath_strafeMode;
    public float TransPath_strafeAngle;

    public float StrafePath_maxSpeed;
    public float StrafePath_maxAccel;
    public float StrafePath_splineAdvance;
    public float StrafePath_maxDuration;
    public bool StrafePath_onlyExitAtStart;
    public bool StrafePath_hover;
    public bool StrafePath_canAim;
    public bool StrafePath_canFire;
    public string? StrafePath_strafeMode;
    public float StrafePath_strafeAngle;

    /// <summary>
    /// Acts as a command: setting true resets the draft, and setting false does nothing.
    /// </summary>
    public bool Cover_UseDefaults
    {
        set
        {
            if (!value)
                return;
            (Cover_maxDuration, Cover_strafeMode, Cover_strafeAngle) = (2, nameof(StrafeModes.AlignToTarget), 0);
            Cover_canAim = Cover_canFire = true;
        }
    }

    public bool TransPath_UseDefaults
    {
        set
        {
            if (!value)
                return;
            (TransPath_maxSpeed, TransPath_maxAccel, TransPath_splineAdvance) = (
                DEFAULT_SPEED,
                DEFAULT_ACCEL,
                DEFAULT_SPLINEADV
            );
            TransPath_alsoStrafePath = TransPath_hover = TransPath_canAim = TransPath_canFire = false;
            (TransPath_destCover, TransPath_strafeMode, TransPath_strafeAngle) = ("", nameof(StrafeModes.None), 0);
            // Resets the strafing draft too, so a script must set its StrafePath fields after
            // this, or they are lost.
            StrafePath_UseDefaults = true;
        }
    }

    public bool StrafePath_UseDefaults
    {
        set
        {
            if (!value)
                return;
            (StrafePath_maxSpeed, StrafePath_maxAccel, StrafePath_splineAdvance) = (
                DEFAULT_SPEED,
                DEFAULT_ACCEL,
                DEFAULT_SPLINEADV
            );
            (StrafePath_maxDuration, StrafePath_onlyExitAtStart) = (30, false);
            // Unlike a transition, a run hovers, aims and fires by default, the same as Discover
            // gives to the runs it finds.
            StrafePath_hover = StrafePath_canAim = StrafePath_canFire = true;
            (StrafePath_strafeMode, StrafePath_strafeAngle) = (nameof(StrafeModes.AlignToTarget), 0);
        }
    }

    public string Cover_CommitParams
    {
        set
        {
            // The name must equal the cover's MarkUpID, and the cover must have been discovered
            // through CoverPrefix before. Arrive copies these values, so a helicopter that already
            // hovers there keeps the old ones until it arrives again.
            if (findCover(value) is not { } cover)
            {
                Error("Cover_CommitParams: cover not found");
                return;
            }
            (cover.maxDuration, cover.canAim, cover.canFire) = (Cover_maxDuration, Cover_canAim, Cover_canFire);
            (cover.strafeMode, cover.strafeAngle) = (stringToStrafeMode(Cover_strafeMode), Cover_strafeAngle);
        }
    }

    public string TransPath_CommitParams
    {
        set
        {
            // The name is either a known transition such as "A>B", or a first cover "A" with
            // TransPath_destCover set to "B", for which AddDirect makes a new one. AddDirect
            // reports its own errors, so null just ends the commit. For a straight flight,
            // gotoCover uses the speed, acceleration and strafe values and ignores the rest.
            if ((transitionPaths.GetValueOrDefault(value) ?? AddDirect(value)) is not { } way)
                return;
            (way.maxSpeed, way.maxAccel, way.splineAdvance) = (
                TransPath_maxSpeed,
                TransPath_maxAccel,
                TransPath_splineAdvance
            );
            (way.hover, way.canAim, way.canFire) = (TransPath_hover, TransPath_canAim, TransPath_canFire);
            (way.strafeMode, way.strafeAngle) = (stringToStrafeMode(TransPath_strafeMode), TransPath_strafeAngle);
            // Such a run uses the transition itself, so it needs no settings of its own.
            if (TransPath_alsoStrafePath && way.path != null && findStrafePath(way.path.pathID) == null)
                way.startCover.strafePaths.Add(new StrafePath(way.path, way.startCover) { transPath = way });
        }
    }

    public string StrafePath_CommitParams
    {
        set
        {
            // Finds the first run of this name among the runs of all covers. A transition that
            // doubles as a run is found as well, but startPathStrafe flies it with the
            // transition's settings, so values committed here don't change it.
            if (findStrafePath(value) is not { } run)
            {
                Error("StrafePath_CommitParams: path not found");
                return;
            }
            (run.maxSpeed, run.maxAccel, run.splineAdvance) = (
                StrafePath_maxSpeed,
                StrafePath_maxAccel,
                StrafePath_splineAdvance
            );
            (run.maxDuration, run.onlyExitAtStart) = (StrafePath_maxDuration, StrafePath_onlyExitAtStart);
            (run.hover, run.canAim, run.canFire) = (StrafePath_hover, StrafePath_canAim, StrafePath_canFire);
            (run.strafeMode, run.strafeAngle) = (stringToStrafeMode(StrafePath_strafeMode), StrafePath_strafeAngle);
        }
    }

    /// <summary>
    /// Links two covers without a path, which gotoCover flies as a straight line. Both must be
    /// known, and nothing is added if a check fails.
    /// </summary>
    TransPath? AddDirect(string start)
    {
        if (TransPath_destCover == "")
            return Refuse("path not found");
        if (findCover(start) is not { } from)
            return Refuse($"direct path start cover {start} not found");
        if (findCover(TransPath_destCover) is not { } to)
            return Refuse($"direct path end cover {TransPath_destCover} not found");
        var direct = new TransPath(null, from, to);
        // An existing link is refused, not replaced: after "A" was committed with destination "B",
        // a second such commit fails. To tune it again, commit under "A>B", which the lookup in
        // TransPath_CommitParams finds.
        return transitionPaths.TryAdd(Between(from, to), direct)
            ? direct
            : Refuse($"{Between(from, to)} exists already");

        // Returns null so that each check can report and leave in one statement.
        TransPath? Refuse(string why)
        {
            Error($"TransPath_CommitParams: {why}");
            return null;
        }
    }
}
