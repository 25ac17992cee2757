namespace Gildbrook.Contract.Calls;

/// <summary>Statistics of a played level of the classic board. The live board sends none.</summary>
public sealed class IngamePlayDataBigQuery
{
    public string uid = "";
    public int gid;
    public string date = "";
    public string session_id = "";
    public string nation = "";
    public string platform = "";
    public int move;
    public string t_1 = "";
    public string t_2 = "";
    public string t_3 = "";
    public string t_4 = "";
    public int t_1_count;
    public int t_2_count;
    public int t_3_count;
    public int t_4_count;
    public int obs_count;
    public int action;
}
