using System.Text.Json;
using System.Text.Json.Serialization;
using Gildbrook.Contract.Json;

namespace Gildbrook.Contract.Tests.Json;

public sealed class RecordJsonTests
{
    private enum Colour
    {
        Red,
        Blue = 4,
    }

    private class Base
    {
        public int number;
        public string text = "";
        public static int Shared = 1;
        public int Computed => number;
    }

    private sealed class Inner
    {
        public long far;
        public List<int> list = [];
    }

    private sealed class Record : Base
    {
        public bool flag;
        public Colour colour;
        public float rate;
        public Inner inner = new();
        public Inner[] inners = [];
        public string[] words = [];
        [JsonInclude]
        private int _marked = 3;
        public Action? onDone = () => { };
        public Dictionary<int, int> map = new() { [1] = 2 };
        public Helper helper = new(1);
        [JsonIgnore]
        public int forgotten = 9;
        [JsonIgnore]
        public Helper[] helpers = [];

        public int Marked => _marked;
    }

    private sealed class Helper(int value)
    {
        public int value = value;
    }

    private const string Fresh =
        """{"number":0,"text":"","flag":false,"colour":0,"rate":0,"inner":{"far":0,"list":[]},"inners":[],"words":[],"_marked":3}""";

    [Fact]
    public void Fields_are_written_base_first_in_their_order()
    {
        var record = new Record
        {
            number = -7,
            text = "é \"x\"\n",
            flag = true,
            colour = Colour.Blue,
            rate = 1.5f,
            inner = new Inner { far = long.MaxValue, list = [1, 2] },
            inners = [new Inner()],
            words = ["a"],
        };

        string text = RecordJson.Write((Base)record);

        Assert.Equal(
            """{"number":-7,"text":"é \"x\"\n","flag":true,"colour":4,"rate":"""
            + """1.5,"inner":{"far":9223372036854775807,"list":[1,2]},"inners":[{"far":0,"list":[]}],"words":["a"],"_marked":3}""",
            text);
        Assert.Equal(text, RecordJson.Write(RecordJson.Read<Record>(text)!));
    }

    [Fact]
    public void Absent_values_are_written_empty() =>
        Assert.Equal(Fresh, RecordJson.Write(new Record { text = null!, inner = null!, inners = null!, words = null!, rate = float.NaN }));

    [Theory]
    [InlineData("{}", "")]
    [InlineData("""{"Computed":5,"Shared":6,"forgotten":1,"map":{"5":5},"onDone":1,"other":{"deep":[1]}}""", "")]
    [InlineData("""{"number":null,"text":null,"flag":null,"colour":null,"rate":null,"inner":null,"inners":null,"words":null}""", "")]
    [InlineData("""{"number":{},"text":[],"flag":[0],"colour":{"a":1},"rate":[],"inner":[],"inners":{},"words":7}""", "")]
    [InlineData("""{"number":"x","text":{},"inner":"x","inners":"x","words":"x","colour":"Blue","flag":"no"}""", "")]
    [InlineData("""{"inner":{"list":[1,"2",null,{"x":1},true]}}""", "\"list\":[1,2,0,0,1]")]
    [InlineData(
        """{"inners":[null,5,{"far":"12"}]}""",
        "\"inners\":[{\"far\":0,\"list\":[]},{\"far\":0,\"list\":[]},{\"far\":12,\"list\":[]}]")]
    [InlineData("""{"number":" 12 ","text":12.50}""", "\"number\":12,\"text\":\"12.50\"")]
    [InlineData("""{"number":2.9e0,"text":true}""", "\"number\":2,\"text\":\"true\"")]
    [InlineData("""{"number":99999999999}""", "\"number\":2147483647")]
    [InlineData("""{"number":1e999}""", "\"number\":0")]
    [InlineData("""{"flag":1,"colour":"4","_marked":5}""", "\"flag\":true,\"colour\":4")]
    [InlineData("""{"_marked":5}""", "\"_marked\":5")]
    public void Values_of_the_wrong_type_are_read_as_the_nearest_valid_value(string text, string expected)
    {
        Record? record = RecordJson.Read<Record>(text);

        string written = RecordJson.Write(record!);
        if (expected.Length == 0)
            Assert.Equal(Fresh, written);
        else
            Assert.Contains(expected, written);
    }

    [Theory]
    [InlineData(null)]
    [InlineData("")]
    [InlineData(" \n")]
    public void An_empty_text_is_no_record(string? text) => Assert.Null(RecordJson.Read<Record>(text));

    [Theory]
    [InlineData("null")]
    [InlineData("12")]
    [InlineData("[]")]
    [InlineData("{\"number\":1")]
    [InlineData("{\"text\":\"a")]
    [InlineData("{\"words\":[\"a\"")]
    [InlineData("{} {}")]
    [InlineData("{\"text\":\"\\ud800\"}")]
    [InlineData("<html>")]
    public void JSON_that_is_not_an_object_is_refused(string text) => Assert.ThrowsAny<JsonException>(() => RecordJson.Read<Record>(text));

    [Fact]
    public void Endless_nesting_is_refused() =>
        Assert.ThrowsAny<JsonException>(() => RecordJson.Read<Record>("{\"other\":" + new string('[', 100_000)));
}
